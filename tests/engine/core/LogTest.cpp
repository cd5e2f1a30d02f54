#include "engine/core/Log.h"
#include "engine/core/Files.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Log, EntriesHaveTheCallersLocationEvenThroughHelpers) {
    LogCapture log;
    Log::Info("[SomebodyElse] moved here");
    const std::string direct = "engine/core/LogTest.cpp:" + std::to_string(__LINE__ - 1);
    RunGuarded("Work", [] { throw std::runtime_error("broken"); });
    const std::string guarded = "engine/core/LogTest.cpp:" + std::to_string(__LINE__ - 1);

    const auto entries = log.Entries();
    ASSERT_EQ(entries.size(), 2u);
    EXPECT_EQ(entries[0].text, "[SomebodyElse] moved here");
    EXPECT_TRUE(entries[0].location.ends_with(direct)) << entries[0].location;
    EXPECT_EQ(entries[1].text, "Work: broken");
    EXPECT_TRUE(entries[1].location.ends_with(guarded)) << entries[1].location;
}

TEST(Log, OnlyFaultsArePrintedIfOutputIsOffUnlessTheVariableIsSet) {
    const auto before = GetEnvironment("TRAINER_LOG");
    for (const bool isSet : {false, true}) {
        SetEnvironment("TRAINER_LOG", isSet ? "1" : "0");
        testing::internal::CaptureStderr();
        Log::SetPrintingEnabled(false);
        Log::Error("a diagnostic");
        RunGuarded("Somebody's handler", [] { throw std::runtime_error("broken"); });
        Log::SetPrintingEnabled(true);
        const std::string printed = testing::internal::GetCapturedStderr();
        EXPECT_EQ(printed.starts_with("error: a diagnostic ("), isSet) << printed;
        EXPECT_EQ(printed.starts_with("fault: Somebody's handler: broken ("), !isSet) << printed;
        EXPECT_NE(printed.find("fault: Somebody's handler: broken ("), printed.npos) << printed;
    }
    SetEnvironment("TRAINER_LOG", before);
}
