#pragma once

#include "cloud/content/ContentDataManager.h"
#include "records/ContentManifest.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <vector>

/// A phone with a small content set built in, and a content network that does what a test wants.
struct ContentFixture : testing::Test {
    using Files = std::map<std::string, std::string>;
    using Manager = cloud::ContentDataManager;

    ContentFixture();
    ~ContentFixture() override;

    /// A catalogue that is complete: group 10 with its children 11 and 12, three methods, one game.
    static Files SmallContent();
    static std::string Png(int size); ///< a white square

    static void BuildIn(const Files& files);
    /// Puts a set on the network, with the game "meadow" in this version of its scene and of what it shows.
    static records::ContentManifest Publish(const Files& files, const std::string& gameScene = "<scene/>",
                                            const std::string& grass = "green");
    static void PublishManifest(const records::ContentManifest& manifest);

    /// The application starts, as a process that finds the folders as they are.
    static void Start();
    static Manager& Content() { return *Manager::Instance(); }
    static void RunFrames(const std::function<bool()>& isDone);
    /// Begins something that ends as a load does, and waits for its end. True when it was complete.
    bool Ends(const std::function<void()>& begin);
    bool Loads() {
        return Ends([] { Content().InitialLoading(); });
    }
    static void SelectMeadow();

    static const std::string contentFolder; ///< of addresses on the network
    static std::filesystem::path folder;

    /// What the network has, by address; the source reads it on other threads.
    struct Network {
        std::mutex mutex;
        Files files;
        std::vector<std::string> asked;
        std::function<void(const std::string& address, std::string& answer)> trouble;

        std::vector<std::string> TakeAsked();
    };
    static Network network;

    std::vector<std::string> failures; ///< of the last load
    cloud::ContentLoadError::Cause cause{}; ///< of the last failure
    int completions = 0;
};
