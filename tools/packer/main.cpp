#include "ContentPacker.h"

#include <cstdio>
#include <exception>

int main(int count, char** arguments) {
    if (count != 4) {
        std::fputs("Usage: packer CONTENT TARGET VERSION\n", stderr);
        return 2;
    }
    try {
        ContentPacker(arguments[1], arguments[2], arguments[3]).Pack();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "packer: %s\n", error.what());
        return 1;
    }
}
