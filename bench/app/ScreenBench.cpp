#include "PlayedFrames.h"

/// To the fullest screen: a method with all its games.
static const std::vector<std::string> wayThere{
    "speed 20",
    "until WelcomScreen/start/button within 300",
    "tap WelcomScreen/start/button",
    "tap LoginScreen/card/form/links/right",
    "type RegistrationScreen/card/form/name Ann",
    "type RegistrationScreen/card/form/email ann@example.org",
    "type RegistrationScreen/card/form/password correct horse",
    "tap RegistrationScreen/card/form/accept",
    "until Mailbox/letter/confirm within 300",
    "tap Mailbox/letter/confirm",
    "until Mailbox/letter/confirm OK within 300",
    "tap Mailbox/letter/confirm",
    "type LoginScreen/card/form/password correct horse",
    "tap LoginScreen/card/form/accept",
    "until MethodsSelectionScreenOne within 300",
    "tap MethodsSelectionScreenOne/tiles/list/0000000001/picture",
    "tap MethodsSelectionScreenTwo/tiles/list/0000000001/picture",
};

/// One frame of it, while it is scrolled: at most 2 ms.
static void FrameOfFullestScreen(benchmark::State& state) {
    MeasureFrames(state, wayThere);
}
BENCHMARK(FrameOfFullestScreen)->UseManualTime()->Iterations(1)->Unit(benchmark::kMicrosecond);

/// A second of it, while nobody touches it: at most 20 ms of a processor's time.
static void StillFullestScreen(benchmark::State& state) {
    MeasureRest(state, wayThere);
}
BENCHMARK(StillFullestScreen)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);
