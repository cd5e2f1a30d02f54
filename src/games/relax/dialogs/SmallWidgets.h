#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "widgets/Image.h"
#include "widgets/Label.h"

#include <cmath>

namespace games::relax {

/// A label that fades in and out.
class FlashingText : public engine::Component {
public:
    engine::Ref<widgets::Label> MainText;
    float BlinkingSpeed = 2; ///< total number of fade-ins and fade-outs per second

    void Show(const std::string& text) {
        MainText->text = text;
        isShown = true;
        SetTextAlpha(1);
        GetObject().SetActive(true);
    }
    void Hide() {
        isShown = false;
        GetObject().SetActive(false);
    }
    void SetTextAlpha(float value) { MainText->color.a = value; }
    void OnFrame(float) override {
        if (isShown)
            SetTextAlpha(1 - std::abs(float(std::fmod(engine::Clock::Get().Time() * double(BlinkingSpeed), 2)) - 1));
    }

private:
    bool isShown = false;

    BOOST_DESCRIBE_CLASS(FlashingText, (Component), (MainText, BlinkingSpeed), (), ())
};

class InGameMenuScript : public engine::Component {
public:
    void OnCloseButton() { GetObject().SetActive(false); }

private:
    BOOST_DESCRIBE_CLASS(InGameMenuScript, (Component), (OnCloseButton), (), ())
};

class LabelValueUIItem : public engine::Component {
public:
    engine::Ref<widgets::Label> Label, Value;

private:
    BOOST_DESCRIBE_CLASS(LabelValueUIItem, (Component), (Label, Value), (), ())
};

class LoadingProgressBar : public engine::Component {
public:
    engine::Ref<widgets::Image> ProgressBar; ///< its fillAmount shows the progress
    engine::Ref<widgets::Label> ProgressText;

    void Show() { GetObject().SetActive(true); }
    void Hide() { GetObject().SetActive(false); }
    void UpdateDownloadProgress(float progressValue, const std::string&) {
        engine::Log::Info(engine::Format("ProgressBar: Downloading progress:{0}", progressValue));
        if (!ProgressBar)
            return;
        ProgressBar->fillAmount = progressValue;
        ProgressText->text = "Downloading_Progress";
    }

private:
    BOOST_DESCRIBE_CLASS(LoadingProgressBar, (Component), (ProgressBar, ProgressText), (), ())
};

/// An empty component that marks the sensor connection dialog.
class VAVConnectionDialog : public engine::Component {
    BOOST_DESCRIBE_CLASS(VAVConnectionDialog, (Component), (), (), ())
};

} // namespace games::relax
