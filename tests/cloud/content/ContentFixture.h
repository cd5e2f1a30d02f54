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

/// A phone with a small built-in content set, and a content network that the test controls.
struct ContentFixture : testing::Test {
    using Files = std::map<std::string, std::string>;
    using Manager = cloud::ContentDataManager;

    ContentFixture();
    ~ContentFixture() override;

    /// Returns a complete catalogue: group 10 with its children 11 and 12, three methods, one game.
    static Files SmallContent();
    static std::string Png(int size); ///< a white square

    static void BuildIn(const Files& files);
    /// Publishes a content set, and the game "meadow" with these versions of its scene and its assets.
    static records::ContentManifest Publish(const Files& files, const std::string& gameScene = "<scene/>",
                                            const std::string& grass = "green");
    static void PublishManifest(const records::ContentManifest& manifest);

    /// Starts the content management as a new process would, with the files that are there.
    static void Start();
    static Manager& Content() { return *Manager::Instance(); }
    static void RunFrames(const std::function<bool()>& isDone);
    /// Calls `begin`, and waits for the end of the load that it starts. Returns true if the load was complete.
    bool Ends(const std::function<void()>& begin);
    bool Loads() {
        return Ends([] { Content().InitialLoading(); });
    }
    static void SelectMeadow();

    static const std::string contentFolder; ///< URL of the content on the network
    static std::filesystem::path folder;

    /// The files on the network, by URL. They are read on other threads.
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
