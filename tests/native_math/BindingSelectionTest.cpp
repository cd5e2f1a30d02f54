#include "native_math/BindingSelection.h"
#include "native_math/EmotionalLibraryBinding.h"
#include "native_math/SpectrumLibraryBinding.h"

#include <gtest/gtest.h>

using namespace native_math;
using enum NativePlatformType;

TEST(BindingSelection, SelectsTheLibraryForThePlatform) {
    EXPECT_EQ(LibraryFile<LibNamePropvider>(WinX86), "quintlib-x86");
    EXPECT_EQ(LibraryFile<LxLibNamePropvider>(WinArm64), "lorvex-arm64");
    EXPECT_EQ(LibraryFile<LxLibNamePropvider>(LinuxX64), "lorvex");
    EXPECT_EQ(LibraryFile<LxLibNamePropvider>(iOS), "__Internal");
    using Factory = BindingFactory<ISpectrumNativeLib, SpectrumBinding>;
    EXPECT_TRUE(dynamic_cast<spectrum::DefaultImpl*>(Factory::Create(int(iOS)).get()));
    EXPECT_TRUE(dynamic_cast<spectrum::LinuxX64Impl*>(Factory::Create(int(LinuxX64)).get()));
    EXPECT_THROW(SelectBindingIndex(LinuxArm64), std::runtime_error);
}
