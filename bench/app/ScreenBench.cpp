#include "PlayedFrames.h"

/// A script for the pilot (see docs/pilot.md). It opens the page of a training method, which lists all its games. This
/// is the screen with the most content.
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

/// Measures the CPU time per frame while the screen with the most content is scrolled. Budget: 2 ms.
static void FrameOfFullestScreen(benchmark::State& state) {
    MeasureFrames(state, wayThere);
}
BENCHMARK(FrameOfFullestScreen)->UseManualTime()->Iterations(1)->Unit(benchmark::kMicrosecond);

/// Measures the CPU time per second on the screen with the most content, without input. Budget: 20 ms.
static void StillFullestScreen(benchmark::State& state) {
    MeasureIdle(state, wayThere);
}
BENCHMARK(StillFullestScreen)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);
