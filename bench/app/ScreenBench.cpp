#include "PlayedFrames.h"

/// Pilot commands that open the screen with the most content: a method with all its games.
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

/// Measures a frame of the fullest screen while it is scrolled. Budget: 2 ms.
static void FrameOfFullestScreen(benchmark::State& state) {
    MeasureFrames(state, wayThere);
}
BENCHMARK(FrameOfFullestScreen)->UseManualTime()->Iterations(1)->Unit(benchmark::kMicrosecond);

/// Measures a second of the fullest screen without input. Budget: 20 ms of CPU time.
static void StillFullestScreen(benchmark::State& state) {
    MeasureRest(state, wayThere);
}
BENCHMARK(StillFullestScreen)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);
