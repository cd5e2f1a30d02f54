#include "signal/IndividualAlphaCalculator.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Rounding.h"
#include "signal/MathUtils.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace signals {

using engine::Format;
using engine::Log::Info;
using records::CalibrationPwrSignalInpType;
using Direction = CrossingCalcAction::Direction;

static constexpr double nan = std::numeric_limits<double>::quiet_NaN();

IndividualAlphaCalculator::IndividualAlphaCalculator(const records::EegCalibrationConfig& settings,
                                                     std::optional<records::EegCalibrationAddConfig> addSettings,
                                                     int samplingFrequency)
    : UsedPwrSignalInpType(addSettings ? addSettings->PwrSignalInpType : settings.PwrSignalInpType), settings(settings),
      samplingFrequencyHz(samplingFrequency),
      sizeWelch(MathUtils::GetNearestPow2(engine::Truncate(settings.SpecTimeSecFrame * samplingFrequency))),
      welch(samplingFrequency, settings.LowFrequency, settings.HighFrequency, sizeWelch) {}

int IndividualAlphaCalculator::IndexByFreq(double freq, double minFreq, double df) {
    return engine::RoundHalfEven((freq - minFreq) / df);
}

void IndividualAlphaCalculator::Compute(const std::vector<double>& clousedInp, const std::vector<double>& openedInp) {
    Info(Format("compute input close/open count {0}/{1}", clousedInp.size(), openedInp.size()));
    Close = welch.Run(clousedInp);
    Open = welch.Run(openedInp);
    Frequency = welch.Frequency();
    if (settings.NormalizeCalibrationWelch) {
        Close = MathUtils::GetNormalized(Close);
        Open = MathUtils::GetNormalized(Open);
    }
    UsedClampLevel = CalcClampLevel();
    CalcIapf();
    CalcAlphaEdges();
    CalcAvgPwrs(UsedPwrSignalInpType == CalibrationPwrSignalInpType::OPEN ? openedInp : clousedInp);

    Info(Format("compute temp freqs count {0}", Frequency.size()));
    Info(Format("compute result close/open count {0}/{1}", Close.size(), Open.size()));
    Info(Format("compute result ClampLevel {0}", UsedClampLevel));
    Info(Format("compute result pwrInpType {0}", UsedPwrSignalInpType));
    Info("Compute done");
}

double IndividualAlphaCalculator::GetHzForI(int i) const {
    return i >= 0 && i < int(Frequency.size()) ? Frequency[i] : nan;
}

/// Returns the largest value of the spectrum between the frequencies MinTFValue and MaxBFValue.
double IndividualAlphaCalculator::GetMaxFrom(const std::vector<double>& spectrum) const {
    if (spectrum.empty())
        return nan;
    int from = MathUtils::IndexNearestTo(Frequency, settings.MinTFValue, true);
    int to = MathUtils::IndexNearestTo(Frequency, settings.MaxBFValue, false);
    return MathUtils::GetMax(MathUtils::GetInterval(spectrum, from, std::max(from, to)));
}

double IndividualAlphaCalculator::CalcClampLevel() const {
    if (settings.NormalizeCalibrationWelch)
        return settings.SpectrumClampLevel;
    return std::max(GetMaxFrom(Close), GetMaxFrom(Open)) * settings.SpectrumClampLevel;
}

void IndividualAlphaCalculator::CalcIapf() {
    IAPFIndex = MathUtils::IndexMaxRegion(Close, BinOf(settings.L1Hz), BinOf(settings.L2Hz));
    IAPF = GetHzForI(IAPFIndex);
}

void IndividualAlphaCalculator::CalcAlphaEdges() {
    Info("CalcParams and crossing start..");
    int from = MathUtils::IndexNearestTo(Frequency, settings.MinTFValue, true);
    int to = MathUtils::IndexNearestTo(Frequency, settings.MaxBFValue, false);
    CrossingCalcAction crossing(Close, Open, IAPFIndex, UsedClampLevel);
    auto left = crossing.Calculate(Direction::Left, from, to), right = crossing.Calculate(Direction::Right, from, to);
    SetAlphaEdges(unclamped, left.GetFirstCrossI(), right.GetFirstCrossI());
    SetAlphaEdges(clamped, left.GetFirstCrossIClamped(), right.GetFirstCrossIClamped());
    Info("NeededResultType: " + engine::EnumName(settings.NeededResultType));
    Info("Use main clamp level");
    Info("CalcParams and crossing ends..");
}

/// Sets the lower and upper edges of the band. An edge that wasn't found, or is beyond its limit in the settings, is
/// set to that limit.
void IndividualAlphaCalculator::SetAlphaEdges(Band& band, int lowerEdgeIndex, int upperEdgeIndex) const {
    band.TFIndex = lowerEdgeIndex;
    band.TF = GetHzForI(lowerEdgeIndex);
    if (!(band.TF >= settings.MinTFValue)) {
        band.TF = settings.MinTFValue;
        band.TFIndex = MathUtils::IndexNearestTo(Frequency, settings.MinTFValue, true);
    }
    band.BFIndex = upperEdgeIndex;
    band.BF = GetHzForI(upperEdgeIndex);
    if (!(band.BF <= settings.MaxBFValue)) {
        band.BF = settings.MaxBFValue;
        band.BFIndex = MathUtils::IndexNearestTo(Frequency, settings.MaxBFValue, false);
    }
}

void IndividualAlphaCalculator::CalcAvgPwrs(const std::vector<double>& recording) {
    Welch own(samplingFrequencyHz, settings.LowFrequency, settings.HighFrequency, sizeWelch);
    auto spectrum = own.Run(recording);
    if (settings.NormalizeCalibrationWelch)
        spectrum = MathUtils::GetNormalized(spectrum);
    CalcAvgPwrs(spectrum, unclamped);
    CalcAvgPwrs(spectrum, clamped);
}

void IndividualAlphaCalculator::CalcAvgPwrs(const std::vector<double>& spectrum, Band& band) const {
    band.Alpha1Pwr = MathUtils::GetAvgInInterval(spectrum, band.TFIndex, IAPFIndex);
    band.Alpha2Pwr = MathUtils::GetAvgInInterval(spectrum, IAPFIndex, band.BFIndex);
    band.BetaPwr = MathUtils::GetAvgInInterval(spectrum, band.BFIndex, BinOf(settings.CalcBetaPwrMax));
    band.ThetaPwr = MathUtils::GetAvgInInterval(spectrum, BinOf(settings.CalcThetaPwrMin), band.TFIndex);
}

static bool HasNaN(const std::vector<double>& values) {
    return std::ranges::any_of(values, [](double value) { return std::isnan(value); });
}

/// Returns true if all checks succeed, except ValidateIapfToL1(), which is only called to log its result.
bool IndividualAlphaCalculator::ValidateResultsFor(const Band& band) const {
    bool amplitudes = ValidateAmplitudes();
    ValidateIapfToL1();
    bool edges = ValidateBfTf(band), level = !std::isnan(UsedClampLevel), powers = ValidatePwrs();
    if (!level)
        Info("ValidateClampLevel false in !double.IsNaN(UsedClampLevel)");
    bool result = amplitudes && edges && level && powers;
    Info("Called validates [ValidateAmplitudes ValidateIapfToL1 ValidateBfTf ValidateClampLevel ValidatePwrs ]");
    Info("ValidateIapfToL1 check ignored");
    Info(Format("ValidateResults end, result = {0}", result));
    return result;
}

bool IndividualAlphaCalculator::ValidateAmplitudes() const {
    bool close = HasNaN(Close), open = HasNaN(Open);
    if (close || open)
        Info(Format("ValidateAmplitudes false, NaN if clos/open {0}/{1}", close, open));
    return !close && !open;
}

bool IndividualAlphaCalculator::ValidateIapfToL1() const {
    int first = BinOf(settings.ValidateAmplMinHz);
    if (IAPFIndex < first) {
        Info("ValidateIapfToL1 false in minCheckIndex > IAPFIndex");
        return false;
    }
    for (int i = first; i < IAPFIndex; ++i)
        if (Close[i] >= Close[IAPFIndex]) {
            Info(Format("ValidateIapfToL1 false in amplitudeData[i] >= iapfAmplitude, i={0}", i));
            return false;
        }
    return true;
}

bool IndividualAlphaCalculator::ValidateBfTf(const Band& band) const {
    const char* failure = std::isnan(band.BF) || std::isnan(band.TF) ? "!double.IsNaN(bf) && !double.IsNaN(tf)"
                          : band.BF - band.TF < settings.L3          ? "bf - tf >= _settings.L3"
                          : !(band.TF < IAPF)                        ? "tf < IAPF"
                                                                     : nullptr;
    if (failure)
        Info(std::string("ValidateBfTf false in ") + failure);
    return !failure;
}

bool IndividualAlphaCalculator::ValidatePwrs() const {
    for (auto& band : {unclamped, clamped})
        if (HasNaN({band.Alpha1Pwr, band.Alpha2Pwr, band.BetaPwr, band.ThetaPwr})) {
            Info("ValidatePwrs false, some in a/a2/b/t or clamped is NaN");
            return false;
        }
    return true;
}

} // namespace signals
