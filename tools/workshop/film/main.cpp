#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/host/Host.h"
#include "engine/host/Phone.h"
#include "engine/render/RenderComponents.h"
#include "engine/scene/World.h"
#include "Sea.h"
#include "Wind.h"

#include <cstdio>
#include <iostream>

/// Runs the scene step by step, and writes the camera's frames to standard output: raw pixels, row by row from the
/// bottom left.
static void Shoot(engine::Host& host, double from, double to, double picturesPerSecond) {
    constexpr double longestStep = 0.1;
    double time = 0;
    for (int i = 0; from + i / picturesPerSecond < to; ++i) {
        const double next = from + i / picturesPerSecond;
        do {
            const double step = std::min(next - time, longestStep);
            engine::Clock::Get().Advance(step);
            time += step;
            host.RunFrame();
            if (engine::Phone::Get().IsQuitting())
                throw std::runtime_error("the application quit before all frames were rendered");
        } while (time < next - 1e-6);
        auto picture = host.TakeScreenshot();
        auto pixels = picture.Pixels();
        if (std::fwrite(pixels.data(), sizeof pixels[0], pixels.size(), stdout) < pixels.size())
            throw std::runtime_error("cannot write the frames to standard output");
    }
}

/// film ASSETS SCENE FROM TO RATE: renders the scene from second FROM to second TO, at RATE frames per second. Files in
/// the folder ASSETS take precedence over the application's own.
int main(int count, char** arguments) {
    if (count != 6) {
        std::cerr << "Usage: film ASSETS SCENE FROM TO RATE\n";
        return 2;
    }
    engine::MountAssets(std::make_shared<engine::AssetFolder>(engine::AssetsFolder()));
    engine::MountAssets(std::make_shared<engine::AssetFolder>(arguments[1]));
    engine::RegisterRenderComponents();
    engine::RegisterComponents<film::Sea, film::Wind>();
    engine::Phone::Get().SetResolution({1080, 1920});
    engine::Phone::Get().SetOrientation(engine::Phone::landscapeLeft);
    engine::Clock::Get().SetManual(true);
    engine::Host host(engine::Host::View::Hidden);
    // make.sh scales the frames down, which smooths edges twice as fast as multisampling.
    engine::Display::Get()->SetMultisampling(false);
    engine::World::Get().Load(arguments[2]);
    return engine::RunGuarded(
               "Can't render the film",
               [&] { Shoot(host, std::stod(arguments[3]), std::stod(arguments[4]), std::stod(arguments[5])); })
               ? 0
               : 1;
}
