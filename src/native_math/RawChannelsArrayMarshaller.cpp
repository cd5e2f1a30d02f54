#include "native_math/RawChannelsArrayMarshaller.h"

#include <algorithm>
#include <memory>

namespace native_math {

RawChannelsArrayMarshaller& RawChannelsArrayMarshaller::GetInstance(std::string_view) {
    static RawChannelsArrayMarshaller instance;
    return instance;
}

void* RawChannelsArrayMarshaller::MarshalManagedToNative(const std::vector<RawChannelsArray>* samples) const {
    if (!samples || samples->empty())
        return nullptr;
    size_t values = 0;
    for (auto& sample : *samples)
        values += sample.channels.size();
    auto block = std::make_unique<double[]>(values);
    auto table = std::make_unique<double*[]>(samples->size());
    double* position = block.release();
    for (size_t i = 0; i < samples->size(); i++) {
        table[i] = position;
        position = std::ranges::copy((*samples)[i].channels, position).out;
    }
    return table.release();
}

void RawChannelsArrayMarshaller::CleanUpNativeData(void* pNativeData) {
    if (!pNativeData)
        return;
    auto** table = static_cast<double**>(pNativeData);
    // The first pointer points to the start of the block that contains all values.
    delete[] table[0];
    delete[] table;
}

} // namespace native_math
