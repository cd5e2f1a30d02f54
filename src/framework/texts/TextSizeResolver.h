#pragma once

#include "framework/InitialazableSingletonBehaviour.h"

#include <cstdint>

namespace framework {

/// The UI's font sizes, which depend on the display's resolution.
class TextSizeResolver : public InitialazableSingletonBehaviour<TextSizeResolver> {
public:
    int32_t XXXXLTextSize = 50;
    int32_t XXXLTextSize = 45;
    int32_t XXLTextSize = 40;
    int32_t XLTextSize = 35;
    int32_t LTextSize = 30;
    int32_t MTextSize = 25;
    int32_t STextSize = 20;

    int32_t BigXXXXLTextSize = 57;
    int32_t BigXXXLTextSize = 52;
    int32_t BigXXLTextSize = 47;
    int32_t BigXLTextSize = 42;
    int32_t BigLTextSize = 32;
    int32_t BigMTextSize = 25;
    int32_t BigSTextSize = 20;

    int32_t SmallXXXXLTextSize = 50;
    int32_t SmallXXXLTextSize = 45;
    int32_t SmallXXLTextSize = 40;
    int32_t SmallXLTextSize = 35;
    int32_t SmallLTextSize = 25;
    int32_t SmallMTextSize = 18;
    int32_t SmallSTextSize = 13;

    void SetBigSizes();
    void SetSmallSizes();

    void OnStarted() override;

protected:
    void Init() override {}
    void Destroy() override {}
};

} // namespace framework
