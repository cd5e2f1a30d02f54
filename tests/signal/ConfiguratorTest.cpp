#include "engine/core/Json.h"
#include "signal/SignalMathConfigurator.h"

#include <gtest/gtest.h>

#include <limits>

namespace signals {

using native_math::SideType;

TEST(Configurator, ReturnsBuiltInSettingsByDefault) {
    SignalMathConfigurator configurator;
    auto spectrum = configurator.GetSpectrum(500);
    EXPECT_EQ(spectrum.fftWindow, 1000);
    EXPECT_EQ(spectrum.processWinFreq, 10);
    EXPECT_EQ(spectrum.maxBorderFrequency, 200);
    auto emotional = configurator.GetEmotional(250, SideType::RIGHT, true);
    EXPECT_EQ(emotional.mathLib.fft_window, 1000);
    EXPECT_EQ(emotional.mathLib.process_win_freq, 25);
    EXPECT_EQ(emotional.mathLib.channels_number, 4);
    EXPECT_EQ(emotional.lastWinsToAvg, 3);
    EXPECT_EQ(emotional.skipWinsAfterArtifact, 10);
    EXPECT_EQ(emotional.artsDetect.art_bord, 110);
    EXPECT_EQ(emotional.shortArtsDetect.ampl_art_extremum_border, 25);
    EXPECT_EQ(emotional.mentalAndSpectralSettings.n_sec_for_averaging, 4);
    EXPECT_EQ(emotional.mathLib.n_first_sec_skipped, 4);
    EXPECT_EQ(emotional.poorSignalAvgTrigger, 0.8f);
    EXPECT_EQ(configurator.GetEmotional(131072, SideType::NONE, true).mathLib.fft_window, 524278);
}

TEST(Configurator, AppliesOnlyValidRemoteSettings) {
    SignalMathConfigurator configurator;
    auto overrides = engine::ParseJson<records::MathConfigOverrides>(
        R"({"spectrum":{"isEnabled":true,"fftWindowSec":3},"emotional":{"isEnabled":true,"lastWinsToAvg":7,
            "fftWindowSec":2,"process_win_freq":20,"n_first_sec_skipped":4,"poorSignalAvgSize":-5,
            "artsDetect":{"art_bord":130,"allowed_percent_artpoints":50,"raw_betap_limit":700000,"global_artwin_sec":4},
            "mentalAndSpectralSettings":{"n_sec_for_instant_estimation":3,"n_sec_for_averaging":3}}})");
    configurator.SetMathConfigOverrides(overrides);
    EXPECT_EQ(configurator.GetSpectrum(250).fftWindow, 750);
    EXPECT_EQ(configurator.GetSpectrum(250).processWinFreq, 0) << "missing keys are read as 0";
    EXPECT_EQ(configurator.GetSpectrum(250).minBorderFrequency, 0);
    auto emotional = configurator.GetEmotional(250, SideType::NONE, true);
    EXPECT_EQ(emotional.mathLib.fft_window, 500);
    EXPECT_EQ(emotional.mathLib.process_win_freq, 20);
    EXPECT_EQ(emotional.artsDetect.art_bord, 110);
    EXPECT_EQ(emotional.mentalAndSpectralSettings.n_sec_for_averaging, 3);
    EXPECT_EQ(emotional.poorSignalAvgSize, 1);
    EXPECT_EQ(emotional.poorSignalAvgTrigger, 0);
    EXPECT_EQ(emotional.skipWinsAfterArtifact, 0);
    EXPECT_FALSE(emotional.mathLib.squared_spectrum || emotional.spectNormalizationByBandsWidth);

    EXPECT_EQ(configurator.GetSpectrum(250, true).fftWindow, 500);
    EXPECT_EQ(configurator.GetBaseSpectrum(true).processWinFreq, 10);
    emotional = configurator.GetEmotional(250, SideType::NONE, true, true);
    EXPECT_EQ(emotional.mathLib.process_win_freq, 25);
    EXPECT_EQ(emotional.lastWinsToAvg, 3);

    overrides.emotional.fftWindowSec = 0;
    configurator.SetMathConfigOverrides(overrides);
    emotional = configurator.GetEmotional(250, SideType::NONE, true);
    EXPECT_EQ(emotional.mathLib.fft_window, 1000) << "without this key, the library would reject all headbands";
    EXPECT_EQ(emotional.mathLib.process_win_freq, 20);

    overrides.emotional.process_win_freq = 30;
    configurator.SetMathConfigOverrides(overrides);
    emotional = configurator.GetEmotional(250, SideType::NONE, true);
    EXPECT_EQ(emotional.mathLib.process_win_freq, 25);
    EXPECT_EQ(emotional.mathLib.fft_window, 1000);
    EXPECT_EQ(emotional.poorSignalAvgSize, 5);
    EXPECT_EQ(emotional.lastWinsToAvg, 7);

    overrides.spectrum.fftWindowSec = std::numeric_limits<int>::max();
    configurator.SetMathConfigOverrides(overrides);
    EXPECT_EQ(configurator.GetSpectrum(250).fftWindow, 15000);
    configurator.ResetMathConfigOverrides();
    EXPECT_EQ(configurator.GetSpectrum(250).fftWindow, 500);
}

TEST(Configurator, PrefersTheSideWithBetterContact) {
    constexpr double good = 1e6, bad = 3e6, open = std::numeric_limits<double>::infinity();
    struct Case {
        devices::ResistanceStateData ohm; ///< resistances of O1, O2, T3 and T4 in ohms
        SideType side;
    } cases[] = {
        {{good, good, bad, good}, SideType::RIGHT}, {{good, bad, good, good}, SideType::LEFT},
        {{good, good, good, good}, SideType::NONE}, {{bad, bad, good, good}, SideType::NONE},
        {{bad, good, good, open}, SideType::NONE},  {{good, good, good, open}, SideType::NONE},
    };
    for (auto& [ohm, side] : cases)
        EXPECT_EQ(SignalMathConfigurator::GetSidePriority(ohm, 2.5e6), side);
}

TEST(MathConfigOverrides, WindowForShortArtifactsIsAtMostHalfTheFftWindow) {
    records::EmotionalMathOverrides block;
    block.shortArtsDetect = {200, 200, 25};
    EXPECT_TRUE(block.ValidateShortArtifactDetectSetting(250, 1000));
    EXPECT_FALSE(block.ValidateShortArtifactDetectSetting(0, 1000));
    block.shortArtsDetect.ampl_art_detect_win_size = 2000;
    EXPECT_TRUE(block.ValidateShortArtifactDetectSetting(250, 1000));
    block.shortArtsDetect.ampl_art_detect_win_size = 2001;
    EXPECT_FALSE(block.ValidateShortArtifactDetectSetting(250, 1000));
}

} // namespace signals
