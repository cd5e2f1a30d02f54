#pragma once

#include "records/EegCalibration.h"
#include "signal/CrossingCalcAction.h"
#include "signal/Welch.h"

#include <optional>
#include <string>

namespace signals {

/// Finds the user's individual alpha band by comparing the spectra of two recordings, one with closed and one with open
/// eyes. IAPF is the band's peak frequency. TF and BF are its lower and upper edges: the frequencies at which the two
/// spectra cross or are almost equal, within the limits in the settings.
class IndividualAlphaCalculator {
public:
    /// The alpha band around the peak, and the powers of the neighbouring bands. Powers are averages over the
    /// spectrum's bins.
    struct Band {
        double TF = 0; ///< lower edge of the alpha band in Hz
        double BF = 0; ///< upper edge of the alpha band in Hz
        int TFIndex = 0; ///< index of the spectrum's bin at the frequency TF
        int BFIndex = 0;
        double Alpha1Pwr = 0; ///< power between the lower edge of the alpha band and its peak
        double Alpha2Pwr = 0; ///< power between the peak of the alpha band and its upper edge
        double BetaPwr = 0;
        double ThetaPwr = 0;
    };

    IndividualAlphaCalculator(const records::EegCalibrationConfig& settings,
                              std::optional<records::EegCalibrationAddConfig> addSettings, int samplingFrequency);

    void Compute(const std::vector<double>& clousedInp, const std::vector<double>& openedInp);

    /// Returns true if the results are valid, including the edges of the band `unclamped`.
    bool ValidateResults() const { return ValidateResultsFor(unclamped); }
    /// Returns true if the results are valid, including the edges of the band `clamped`.
    bool ValidateClampedResults() const { return ValidateResultsFor(clamped); }

    std::vector<double> Close; ///< eyes-closed spectrum
    std::vector<double> Open;
    std::vector<double> Frequency; ///< frequencies of the spectrum's bins in Hz
    double IAPF = 0;
    int IAPFIndex = 0;
    /// The alpha band. It extends from its peak in both directions until the eyes-closed and eyes-open spectra cross.
    Band unclamped;
    /// The alpha band. It extends from its peak in both directions until the eyes-closed and eyes-open spectra differ
    /// by at most UsedClampLevel.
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
    void CalcAlphaEdges();
    void SetAlphaEdges(Band& band, int lowerEdgeIndex, int upperEdgeIndex) const;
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
