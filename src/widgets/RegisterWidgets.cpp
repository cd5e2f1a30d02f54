#include "widgets/RegisterWidgets.h"

#include "widgets/Button.h"
#include "widgets/Grid.h"
#include "widgets/InputField.h"
#include "widgets/LineSizer.h"
#include "widgets/Palette.h"
#include "widgets/PlayTween.h"
#include "widgets/PopupList.h"
#include "widgets/ProductLineGradient.h"
#include "widgets/ReadingPause.h"
#include "widgets/ScrollView.h"
#include "widgets/Slider.h"
#include "widgets/Table.h"
#include "widgets/Toggle.h"
#include "widgets/Tweens.h"
#include "widgets/UiRoot.h"
#include "widgets/VideoImage.h"
#include "widgets/WheelPicker.h"

namespace widgets {

void RegisterWidgets() {
    Palette::RegisterColorNames();
    engine::RegisterComponents<UiRoot, Panel, Widget, Label, Image, VideoImage, Button, Toggle, ProgressBar, Slider,
                               InputField, PopupList, WheelPicker, ScrollView, Grid, Table, LineSizer,
                               ProductLineGradient, TweenPosition, TweenRotation, TweenScale, TweenAlpha, TweenFill,
                               PlayTween, ReadingPause>();
}

} // namespace widgets
