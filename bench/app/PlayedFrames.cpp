#include "PlayedFrames.h"

#include "Allocations.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/display/Display.h"
#include "engine/display/DisplayServer.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/scene/World.h"
#include "pilot/Pilot.h"
#include "widgets/UiRoot.h"

#include <sys/wait.h>
#include <unistd.h>

#include <ctime>
#include <fstream>
#include <iostream>

namespace {

constexpr int frameCount = 60 * 60;

struct Costs {
    double frame = 0; ///< mean CPU time of a frame, in seconds
    double slowest = 0; ///< 99th percentile of the CPU time of a frame, in seconds
    double allocations = 0;
    double megabytes = 0;
};

using Play = Costs(const std::vector<std::string>& lines);

/// Resources that the main thread has used: CPU time in seconds, and the number of memory allocations.
struct Spent {
    double time = 0;
    double allocations = 0;

    static Spent Now() {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return {double(time.tv_sec) + double(time.tv_nsec) * 1e-9, double(::allocations)};
    }
    Spent operator-(const Spent& other) const { return {time - other.time, allocations - other.allocations}; }
    Spent operator+(const Spent& other) const { return {time + other.time, allocations + other.allocations}; }
};

/// Measures the CPU time and the memory allocations of the simulated player. They are subtracted from the results,
/// because the simulated player isn't part of the application.
class PersonsPart : public engine::LifetimeTracked {
public:
    explicit PersonsPart(pilot::Pilot& pilot) {
        auto& onAnimate = engine::World::Get().onAnimate;
        onAnimate.Add({this, &PersonsPart::Begin});
        pilot.Run("player 0.9");
        onAnimate.Add({this, &PersonsPart::End});
    }
    const Spent& Total() const { return total; }

private:
    void Begin(float) { begin = Spent::Now(); }
    void End(float) { total = total + (Spent::Now() - begin); }

    Spent begin, total;
};

/// Discards the draw lists, because drawing isn't measured.
struct BlindCanvas : engine::Canvas {
    void Draw(std::shared_ptr<const engine::DrawList> drawList) override { benchmark::DoNotOptimize(drawList.get()); }
};

/// Returns this process's memory use in megabytes, without mapped files.
double OwnMegabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (double kilobytes; word == "RssAnon:" && status >> kilobytes)
            return kilobytes / 1024;
    return 0;
}

/// Turns the mouse wheel in every frame, so that pages scroll up and down. Games ignore the wheel.
void TurnWheel(int frame) {
    constexpr int turn = 120;
    auto& input = engine::Input::Get();
    input.Move(0, glm::vec2(engine::Phone::Get().ScreenSize()) * 0.5f);
    input.TurnWheel({0, frame / turn % 2 ? 0.3f : -0.3f});
    input.BeginFrame();
}

void RunFrame(int number) {
    engine::Clock::Get().Advance(1.0 / 60);
    engine::Clock::Get().BeginFrame();
    TurnWheel(number);
    engine::World::Get().RunFrame();
    BlindCanvas canvas;
    for (auto* root : widgets::UiRoot::All())
        root->Draw(canvas);
}

Costs PlayOn(const std::vector<std::string>& lines) {
    pilot::Pilot pilot("");
    for (auto& line : lines)
        pilot.Run(line);
    const PersonsPart person(pilot);
    pilot.Run("wait 60");
    engine::Clock::Get().SetManual(true);
    std::vector<double> frames;
    Costs costs;
    for (int i = 0; i < frameCount; ++i) {
        const Spent start = Spent::Now() - person.Total();
        RunFrame(i);
        const Spent spent = Spent::Now() - person.Total() - start;
        costs.frame += spent.time / frameCount;
        costs.allocations += spent.allocations / frameCount;
        frames.push_back(spent.time);
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // gives the sensors' threads time to keep up
    }
    const auto slowest = frames.end() - frameCount / 100;
    std::ranges::nth_element(frames, slowest);
    costs.slowest = *slowest;
    costs.megabytes = OwnMegabytes();
    return costs;
}

/// Runs the pilot commands in `lines`, then measures the application's CPU load while there is no input. Returns the
/// load in the field `frame`: the CPU time of all threads, divided by the elapsed time.
Costs PlayIdle(const std::vector<std::string>& lines) {
    pilot::Pilot pilot("");
    for (auto& line : lines)
        pilot.Run(line);
    pilot.Run("speed 1");
    pilot.Run("wait 3");
    auto& clock = engine::Clock::Get();
    auto& display = *engine::Display::Get();
    display.SetDrawingEnabled(true);
    constexpr double seconds = 10;
    const double end = clock.Seconds() + seconds;
    const std::clock_t start = std::clock();
    while (clock.Seconds() < end) {
        clock.WaitForNextFrame();
        clock.BeginFrame();
        engine::World::Get().RunFrame();
        display.Present();
    }
    Costs costs;
    costs.frame = double(std::clock() - start) / CLOCKS_PER_SEC / seconds;
    return costs;
}

/// Runs the pilot commands in `lines`, then draws frames in a window. Returns the mean duration of a frame in the field
/// `frame`.
Costs PlayInWindow(const std::vector<std::string>& lines) {
    pilot::Pilot pilot("", engine::Host::View::Window);
    for (auto& line : lines)
        pilot.Run(line);
    pilot.Run("player 0.9");
    pilot.Run("wait 30");
    pilot.Run("speed 1");
    auto& clock = engine::Clock::Get();
    clock.SetFrameRate(1000); // as many as the machine can draw
    pilot.Run("wait 1");
    const double start = clock.Seconds();
    const uint64_t frames = clock.FrameCount();
    pilot.Run("wait 10");
    Costs costs;
    costs.frame = (clock.Seconds() - start) / double(clock.FrameCount() - frames);
    return costs;
}

[[noreturn]] void PlayInto(int pipe, Play& play, const std::vector<std::string>& lines) {
    try {
        const Costs costs = play(lines);
        _exit(write(pipe, &costs, sizeof costs) == sizeof costs ? 0 : 1);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        _exit(1);
    }
}

std::optional<Costs> PlayApart(Play& play, const std::vector<std::string>& lines) {
    int ends[2];
    if (pipe(ends) != 0)
        return std::nullopt;
    const pid_t process = fork();
    if (process == 0)
        PlayInto(ends[1], play, lines);
    close(ends[1]);
    Costs costs;
    const bool isWhole = read(ends[0], &costs, sizeof costs) == sizeof costs;
    close(ends[0]);
    waitpid(process, nullptr, 0);
    return isWhole ? std::optional(costs) : std::nullopt;
}

/// Runs `play` in a separate process, and calls `report` with the measured costs.
template <class Report>
void Measure(benchmark::State& state, Play& play, const std::vector<std::string>& lines, Report report) {
    const auto folder = std::filesystem::temp_directory_path() / ("bench-" + std::to_string(getpid()));
    engine::SetDataFolder(folder);
    for (auto _ : state) {
        const auto costs = PlayApart(play, lines);
        if (!costs) {
            state.SkipWithError("the pilot failed");
            break;
        }
        state.SetIterationTime(costs->frame);
        report(*costs);
    }
    engine::Delete(folder);
}

} // namespace

void MeasureFrames(benchmark::State& state, const std::vector<std::string>& lines) {
    Measure(state, PlayOn, lines, [&](const Costs& costs) {
        state.counters["slowest_us"] = costs.slowest * 1e6;
        state.counters["allocations"] = costs.allocations;
        state.counters["MB"] = costs.megabytes;
    });
}

void MeasureIdle(benchmark::State& state, const std::vector<std::string>& lines) {
    Measure(state, PlayIdle, lines, [&](const Costs& costs) { state.counters["percent"] = costs.frame * 100; });
}

void MeasureWindow(benchmark::State& state, const std::vector<std::string>& lines) {
    if (!engine::HasDesktop())
        return state.SkipWithError("there is no desktop");
    Measure(state, PlayInWindow, lines, [&](const Costs& costs) { state.counters["per_second"] = 1 / costs.frame; });
}
