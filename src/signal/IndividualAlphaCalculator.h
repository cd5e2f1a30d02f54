#pragma once

#include "records/EegCalibration.h"
#include "signal/CrossingCalcAction.h"
#include "signal/Welch.h"

#include <optional>
#include <string>

namespace signals {

/// Finds the user's individual alpha band by comparing the spectra of two recordings, one with closed and one with open
/// eyes. IAPF is the frequency of the band's peak. TF and BF are its lower and upper edge, where the two spectra meet.
class IndividualAlphaCalculator {
public:
    /// The alpha band around the peak, and the powers of the neighbouring bands. Powers are averages over the
    /// spectrum's bins.
    struct Band {
        double TF = 0;
        double BF = 0;
        int TFIndex = 0;
        int BFIndex = 0;
        double Alpha1Pwr = 0; ///< power between TF and the peak
        double Alpha2Pwr = 0; ///< power between the peak and BF
        double BetaPwr = 0;
        double ThetaPwr = 0;
    };

    IndividualAlphaCalculator(const records::EegCalibrationConfig& settings,
                              std::optional<records::EegCalibrationAddConfig> addSettings, int samplingFrequency);

    void Compute(const std::vector<double>& clousedInp, const std::vector<double>& openedInp);

    /// Returns true if the results are valid, including the edges of the band `crossed`. These edges are the
    /// frequencies at which the two spectra cross.
    bool ValidateResults() const { return ValidateResultsFor(crossed); }
    /// Returns true if the results are valid, including the edges of the band `clamped`. These edges are the
    /// frequencies at which the two spectra are almost equal.
    bool ValidateClampedResults() const { return ValidateResultsFor(clamped); }

    std::vector<double> Close; ///< spectrum with closed eyes
    std::vector<double> Open;
    std::vector<double> Frequency; ///< frequencies of the spectrum's bins in Hz
    double IAPF = 0;
    int IAPFIndex = 0;
    Band crossed;
    Band clamped;
    double UsedClampLevel = 0;
    records::CalibrationPwrSignalInpType UsedPwrSignalInpType = records::CalibrationPwrSignalInpType::CLOSE;

    int SizeWelch() const { return sizeWelch; }
    int ArtifactsCount() const { return welch.ArtifactsCount(); }

    static int IndexByFreq(double freq, double minFreq, double df);

private:
    double GetHzForI(int i) const;
    double GetMaxFrom(const std::vector<double>& spectrum) const;
    double CalcClampLevel() const;
    void CalcIapf();
    void CalcEdges();
    void SetEdges(Band& band, int tfIndex, int bfIndex) const;
    void CalcAvgPwrs(const std::vector<double>& recording);
    void CalcAvgPwrs(const std::vector<double>& spectrum, Band& band) const;
    int BinOf(double freq) const { return IndexByFreq(freq, settings.LowFrequency, welch.Df()); }

    bool ValidateResultsFor(const Band& band) const;
    bool ValidateAmplitudes() const;
    bool ValidateIapfToL1() const;
    bool ValidateBfTf(const Band& band) const;
    bool ValidatePwrs() const;

    const records::EegCalibrationConfig settings;
    const int samplingFrequencyHz;
    const int sizeWelch;
    Welch welch;
};

} // namespace signals
