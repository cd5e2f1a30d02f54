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

/// Simulates a phone with a small built-in content set, and a content network that the test controls.
struct ContentFixture : testing::Test {
    using Files = std::map<std::string, std::string>;
    using Manager = cloud::ContentDataManager;

    ContentFixture();
    ~ContentFixture() override;

    /// Returns the files of a small catalogue: group 10 with its children 11 and 12, one game, and four methods. The
    /// application offers only two of the methods.
    static Files SmallContent();
    static std::string Png(int size); ///< a white square with this side length in pixels

    static void BuildIn(const Files& files);
    /// Publishes a content set, and the game "meadow" with these versions of its scene and its assets.
    static records::ContentManifest Publish(const Files& files, const std::string& gameScene = "<scene/>",
                                            const std::string& grass = "green");
    static void PublishManifest(const records::ContentManifest& manifest);

    /// Creates the managers again, as the application does when it starts. The data folder keeps its files.
    static void Start();
    static Manager& Content() { return *Manager::Instance(); }
    static void RunFrames(const std::function<bool()>& isDone);
    /// Calls `begin`, and waits until the load that it starts has ended. Returns true if the load has succeeded.
    bool Ends(const std::function<void()>& begin);
    bool Loads() {
        return Ends([] { Content().InitialLoading(); });
    }
    static void SelectMeadow();

    static const std::string contentFolder; ///< path of the content on the network
    static std::filesystem::path folder;

    /// Simulates the content network. `files` contains the files by URL. Other threads read it, so lock `mutex` first.
    struct Network {
        std::mutex mutex;
        Files files;
        std::vector<std::string> asked;
        std::function<void(const std::string& address, std::string& answer)> trouble;

        std::vector<std::string> TakeAsked();
    };
    static Network network;

    std::vector<std::string> failures; ///< error messages of the last load
    cloud::ContentLoadError::Cause cause{}; ///< cause of the last failure
    int completions = 0;
};
