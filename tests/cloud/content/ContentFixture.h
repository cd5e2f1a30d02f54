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

/// Runs the content managers with a small built-in content set, and simulates the content server.
struct ContentFixture : testing::Test {
    using Files = std::map<std::string, std::string>;
    using Manager = cloud::ContentDataManager;

    ContentFixture();
    ~ContentFixture() override;

    /// Returns the files of a small catalogue: group 10 with its children 11 and 12, one game, and four training
    /// methods. The application offers only two of these methods.
    static Files SmallContent();
    static std::string Png(int size); ///< a white square with this side length in pixels

    static void BuildIn(const Files& files);
    /// Publishes these content files and the game "meadow". `gameScene` is the text of the game's scene file, `grass`
    /// the text of its only asset.
    static records::ContentManifest Publish(const Files& files, const std::string& gameScene = "<scene/>",
                                            const std::string& grass = "green");
    static void PublishManifest(const records::ContentManifest& manifest);

    /// Simulates an application start: creates new content managers, but keeps the files in the data folder.
    static void Start();
    static Manager& Content() { return *Manager::Instance(); }
    static void RunFrames(const std::function<bool()>& isDone);
    /// Calls `begin`, and waits for the load that it starts. Returns true if the load succeeds.
    bool Ends(const std::function<void()>& begin);
    bool Loads() {
        return Ends([] { Content().InitialLoading(); });
    }
    static void SelectMeadow();

    static const std::string contentFolder; ///< path of the content on the server
    static std::filesystem::path folder;

    /// Simulates the content server. `files` contains its files by URL. Other threads read these members during a
    /// download, so lock `mutex` then.
    struct Network {
        std::mutex mutex;
        Files files;
        std::vector<std::string> asked;
        std::function<void(const std::string& path, std::string& answer)> trouble;

        std::vector<std::string> TakeAsked();
    };
    static Network network;

    std::vector<std::string> failures; ///< error messages of the last load
    cloud::ContentLoadError::Cause cause{}; ///< cause of the last failure
    int completions = 0;
};
