#include "backend/BackendFixture.h"
#include "backend/database/DatabaseCopy.h"
#include "backend/NetworkModel.h"
#include "engine/core/Clock.h"
#include "engine/core/FullDisk.h"
#include "engine/core/Worker.h"
#include "engine/net/WebRequest.h"

#include <fcntl.h>
#include <signal.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <barrier>
#include <future>

using namespace backend;

namespace {

/// Replaces a function that SQLite calls to access files. Null restores the usual function.
template <class Function>
void ReplaceSystemCall(const char* name, Function* function) {
    sqlite3_vfs* files = sqlite3_vfs_find(nullptr);
    files->xSetSystemCall(files, name, reinterpret_cast<sqlite3_syscall_ptr>(function));
}

/// Simulates a defective disk: while this object exists, SQLite can't read one page of a file.
class UnreadablePage {
public:
    /// After `maxFailures` attempts, the page can be read again.
    UnreadablePage(const std::filesystem::path& file, int64_t offset, int maxFailures = 1000)
        : defect{Inode(file), offset, maxFailures} {
        current = &defect;
        ReplaceReadFunction(&Read);
    }
    ~UnreadablePage() { ReplaceReadFunction(nullptr); }
    UnreadablePage(const UnreadablePage&) = delete;

    int FailureCount() const { return defect.failures; }

private:
    struct Defect {
        ino_t inode;
        int64_t offset;
        int maxFailures;
        int failures = 0;
    };

    static ino_t Inode(const std::filesystem::path& file) {
        struct stat status{};
        stat(file.c_str(), &status);
        return status.st_ino;
    }
    static void ReplaceReadFunction(ssize_t (*function)(int, void*, size_t, off_t)) {
        for (const char* name : {"pread", "pread64"}) // SQLite uses one of them, depending on how it was compiled
            ReplaceSystemCall(name, function);
    }
    static ssize_t Read(int file, void* buffer, size_t size, off_t offset) {
        struct stat status{};
        fstat(file, &status);
        const bool isHit = current->offset >= offset && current->offset < offset + off_t(size);
        if (!isHit || status.st_ino != current->inode || current->failures == current->maxFailures)
            return pread(file, buffer, size, offset);
        ++current->failures;
        errno = EIO;
        return -1;
    }

    static inline Defect* current = nullptr;
    Defect defect;
};

const std::string password = "correct horse battery";

class StorageTest : public BackendFixture {
protected:
    std::vector<std::string> Keys(const std::string& path, const std::optional<FieldEquals>& filter = {}) {
        std::vector<std::string> keys;
        for (const auto& node :
             Get<std::vector<Node>>([&](auto reply) { services.records->ReadChildren(path, filter, reply); }))
            keys.push_back(node.key);
        return keys;
    }
    /// Reads a record's JSON directly from the database file. Returns an empty string if the record doesn't exist.
    std::string OnDisk(const std::string& place, const std::string& key) {
        Database database(file);
        auto found = database.Ask("SELECT json FROM records WHERE place = ? AND key = ?", place, key);
        return found.Next() ? found.Text(0) : "";
    }
    /// Copies the database, as the backend does at its start and after each game.
    void SaveCopy() const {
        Database(file).SaveCopy();
        ASSERT_TRUE(engine::WaitForBackgroundTasks(10));
    }
    ErrorCode CheckAndFix() {
        return Try([&](auto done) { services.dependencies->CheckAndFix(done); }).code;
    }
    bool HasUnsavedRecords() {
        return Get<bool>([&](auto reply) { services.records->CheckForUnsavedRecords(reply); });
    }
    /// Returns how many damaged databases the backend has renamed.
    int64_t DamagedFileCount() const {
        const auto files = std::filesystem::directory_iterator(folder / "backend");
        return std::count_if(begin(files), end(files), [](const auto& entry) {
            const std::string path = entry.path();
            return path.find(".damaged-") != std::string::npos && !path.ends_with("-wal");
        });
    }
    const std::filesystem::path file = folder / "backend" / DatabaseThread::databaseName,
                                copy = file.string() + ".copy";
    std::string PhotoPath() const { return "user/" + UserId() + "/images/profilePhoto.png"; }
    std::string Upload(const std::string& path, std::string content, ErrorCode expected = ErrorCode::None) {
        return Get<std::string>(
            [&](auto reply) { services.files->Upload(path, {content.begin(), content.end()}, reply); }, expected);
    }
    std::string RequestDownloadUrl(const std::string& url, ErrorCode expected = ErrorCode::None) {
        return Get<std::string>([&](auto reply) { services.files->RequestDownloadUrl(url, reply); }, expected);
    }
    static std::string Fetch(const std::string& url) {
        engine::WebRequest request(url);
        request.Send();
        EXPECT_TRUE(WaitUntil([&] { return request.IsDone(); }));
        return request.IsSuccess() ? std::string(request.Text()) : std::to_string(request.ResponseCode());
    }
};

const std::string png = "\x89PNG\r\n\x1a\n picture";

TEST_F(StorageTest, RecordsAreReadExactlyAsWritten) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/ScoreGame";
    const std::string records[] = {
        R"({"gameId":7,"time":9007199254740993,"list":[]})",
        R"({"gameId":18446744073709551615,"name":"7","best":true})",
        R"({"gameId":"7","best":false,"x":1.50})",
    };
    const char* keys[] = {"b", "a", "Б"};
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(Write("/" + list + "/" + keys[i], records[i]), ErrorCode::None);
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(Read(list + "/" + keys[i]), records[i]);
    EXPECT_EQ(Read(list + "/c"), "");
    EXPECT_EQ(Keys(list), (std::vector<std::string>{"a", "b", "Б"}));

    const struct {
        FieldEquals filter;
        std::vector<std::string> found;
    } cases[] = {
        {{"gameId", 7u}, {"b"}}, {{"gameId", "7"}, {"Б"}},         {{"gameId", 18446744073709551615u}, {"a"}},
        {{"best", true}, {"a"}}, {{"time", 9007199254740992}, {}}, {{"none", false}, {}},
    };
    for (const auto& each : cases)
        EXPECT_EQ(Keys(list, each.filter), each.found) << each.filter.field << " " << each.filter.value;
}

TEST_F(StorageTest, UsersCannotAccessRecordsAndFilesOfOthers) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string ann = UserId();
    const std::string annsPhoto = PhotoPath();
    ASSERT_EQ(Write(ann + "/UserInformation", "{}"), ErrorCode::None);
    const std::string uploaded = Upload(annsPhoto, png), url = RequestDownloadUrl(uploaded);
    EXPECT_EQ(uploaded, "bucket://photos/" + annsPhoto);
    EXPECT_EQ(Fetch(url), png);

    ASSERT_EQ(SignUp("bob@example.org", password), ErrorCode::None);
    const std::string bob = UserId();
    const struct {
        std::string path;
        ErrorCode code;
    } cases[] = {
        {ann + "/UserInformation", ErrorCode::NotAllowed},
        {ann, ErrorCode::NotAllowed},
        {"", ErrorCode::InvalidRequest},
        {"/", ErrorCode::InvalidRequest},
        {"//" + ann, ErrorCode::InvalidRequest},
        {bob + "/../" + ann + "/UserInformation", ErrorCode::InvalidRequest},
        {bob + "/./x", ErrorCode::InvalidRequest},
        {bob + "//x", ErrorCode::InvalidRequest},
        {bob + "/x/", ErrorCode::InvalidRequest},
        {bob + "/x\n", ErrorCode::InvalidRequest},
        {bob + std::string("/x\0y", 4), ErrorCode::InvalidRequest},
        {bob + "' OR '1'='1", ErrorCode::NotAllowed},
        {bob + "/' OR '1'='1", ErrorCode::None},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(Read(each.path, each.code), "") << each.path;
        EXPECT_EQ(Write(each.path, "{}"), each.code) << each.path;
        Get<std::vector<Node>>([&](auto reply) { services.records->ReadChildren(each.path, {}, reply); }, each.code);
    }
    EXPECT_EQ(Fetch(url), "404");
    Upload(annsPhoto, png, ErrorCode::NotAllowed);
    RequestDownloadUrl(uploaded, ErrorCode::NotAllowed);

    services.accounts->SignOut();
    EXPECT_EQ(Write(bob + "/UserInformation", "{}"), ErrorCode::NotSignedIn);
    EXPECT_EQ(Fetch(url), "404");
    ASSERT_EQ(SignIn("ann@example.org", password), ErrorCode::None);
    EXPECT_EQ(Read(ann + "/UserInformation"), "{}");
    EXPECT_EQ(Fetch(url), png);
}

TEST_F(StorageTest, StoresOnePngBelowTwoMebibytes) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string largest = png + std::string((2 << 20) - 1 - png.size(), 'x');
    EXPECT_EQ(Fetch(RequestDownloadUrl(Upload(PhotoPath(), largest))), largest);
    Upload(PhotoPath(), largest + "x", ErrorCode::TooLarge);
    Upload(PhotoPath(), "<svg/>", ErrorCode::InvalidRequest);
    Upload("user/" + UserId() + "/images/other.png", png, ErrorCode::NotAllowed);
    EXPECT_EQ(Fetch(RequestDownloadUrl(Upload(PhotoPath(), png))), png);
}

/// In each round, a process writes records, and is killed after a different delay.
TEST_F(StorageTest, ConfirmedWritesSurviveAKilledProcess) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics";
    Stop();
    size_t answered = 0;
    for (int round = 0; round < 20; ++round) {
        int answers[2];
        ASSERT_EQ(pipe(answers), 0);
        const pid_t child = fork();
        ASSERT_GE(child, 0);
        if (child == 0) {
            Start();
            for (int i = 0;; ++i)
                if (Write(list + "/" + std::to_string(round) + "-" + std::to_string(i), "{}") != ErrorCode::None ||
                    write(answers[1], "x", 1) != 1)
                    _exit(1);
        }
        close(answers[1]);
        char signs[1000];
        ASSERT_EQ(read(answers[0], signs, 1), 1);
        std::this_thread::sleep_for(std::chrono::microseconds(700 * round));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        ++answered;
        for (ssize_t count; (count = read(answers[0], signs, sizeof signs)) > 0;)
            answered += size_t(count);
        close(answers[0]);
    }
    Start();
    const size_t found = Keys(list).size();
    EXPECT_GE(found, answered);
    EXPECT_LE(found, answered + 20) << "each killed process can have written at most one more record";
}

TEST_F(StorageTest, SimultaneousFirstStartsShareOneDatabase) {
    for (int round = 0; round < 100; ++round) { // without the lock on the folder, one round in 30 would fail
        const auto file = folder / std::to_string(round) / DatabaseThread::databaseName;
        std::barrier together(3);
        const auto open = [&] {
            together.arrive_and_wait();
            auto database = std::make_unique<Database>(file);
            database->Open();
            return database;
        };
        std::future<std::unique_ptr<Database>> starts[3];
        for (auto& start : starts)
            start = std::async(std::launch::async, open);
        std::vector<std::unique_ptr<Database>> opened;
        for (auto& start : starts)
            ASSERT_NO_THROW(opened.push_back(start.get())) << "round " << round;
    }
}

/// Writing to a file that is mapped into memory ends the process if a btrfs disk or the user's quota is full.
TEST_F(StorageTest, NoDatabaseFileIsMappedIntoMemory) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    EXPECT_EQ(engine::ReadText("/proc/self/maps").find(DatabaseThread::databaseName), std::string::npos);
}

/// Opens the database file only for reading. Its permissions wouldn't stop the root user.
int OpenReadOnly(const char* path, int flags, int mode) {
    if (std::string_view(path).ends_with(DatabaseThread::databaseName) && flags & O_RDWR) {
        errno = EACCES;
        return -1;
    }
    return open(path, flags, mode);
}

/// A read-only database must be reported before a training session, not when its results can't be stored.
TEST_F(StorageTest, CheckFailsIfTheDatabaseIsReadOnly) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Stop();
    ReplaceSystemCall("open", OpenReadOnly);
    Start();
    EXPECT_EQ(CheckAndFix(), ErrorCode::StorageFailed);
    ReplaceSystemCall<void()>("open", nullptr);
    EXPECT_EQ(DamagedFileCount(), 0) << "a healthy database must not be replaced";
}

TEST_F(StorageTest, RecordsCanBeReadOnAFullDisk) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    ASSERT_EQ(Write(UserId() + "/Statistics/1", "{}"), ErrorCode::None);
    const std::string list = UserId() + "/Statistics";
    Stop();
    EXPECT_TRUE(std::filesystem::exists(folder / "backend/backend.db-wal"))
        << "SQLite needs this file, and can't create it if the user's quota is full";
    const FullDisk fullDisk;
    Start();
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
    EXPECT_EQ(Keys(list).size(), 1u);
}

/// Replaces the database's open files with an unusable one, as if they were on a network disk that was disconnected.
TEST_F(StorageTest, RecordsAreSavedAfterANetworkDiskIsConnectedAgain) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics";
    const int unusable = open("/", O_PATH | O_CLOEXEC);
    for (const auto& entry : std::filesystem::directory_iterator("/proc/self/fd")) {
        std::error_code closed;
        if (read_symlink(entry.path(), closed).string().find(DatabaseThread::databaseName) != std::string::npos)
            dup3(unusable, std::stoi(entry.path().filename()), O_CLOEXEC);
    }
    close(unusable);
    std::filesystem::rename(folder / "backend", folder / "away");
    EXPECT_EQ(Write(list + "/1", "1"), ErrorCode::StorageFailed);
    Read(list + "/1", ErrorCode::StorageFailed); // after NotSignedIn, the application would ask the user to sign in
    std::filesystem::rename(folder / "away", folder / "backend");
    engine::Clock::Get().SetSpeed(100);
    EXPECT_TRUE(WaitUntil([&] { return OnDisk(list, "1") == "1"; }));
    engine::Clock::Get().SetSpeed(1);
}

/// While the database is closed, its disk may be disconnected, or another program may open it.
TEST_F(StorageTest, RecordsAreSavedOnceTheDatabaseCanBeOpenedAgain) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics", file = folder / "backend" / DatabaseThread::databaseName;
    const auto isClosed = [&] {
        std::error_code closed;
        return std::ranges::none_of(std::filesystem::directory_iterator("/proc/self/fd"),
                                    [&](const auto& entry) { return read_symlink(entry.path(), closed) == file; });
    };
    ASSERT_TRUE(WaitUntil(isClosed));
    std::filesystem::rename(folder / "backend", folder / "away");
    EXPECT_EQ(Write(list + "/1", "1"), ErrorCode::StorageFailed);
    Read(list + "/1", ErrorCode::StorageFailed);
    EXPECT_FALSE(std::filesystem::exists(file)) << "a new database would hide the old one";
    std::filesystem::rename(folder / "away", folder / "backend");

    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    const pid_t program = fork();
    if (program == 0) {
        flock lock{F_RDLCK, SEEK_SET, 0x40000002, 510, 0}; // the bytes that SQLite locks while it uses a file
        const bool isLocked = fcntl(open(file.c_str(), O_RDWR), F_SETLK, &lock) == 0;
        _exit(write(ready[1], &isLocked, 1) == 1 ? pause() : 1);
    }
    bool isLocked = false;
    ASSERT_EQ(read(ready[0], &isLocked, 1), 1);
    ASSERT_TRUE(isLocked);
    EXPECT_EQ(Write(list + "/2", "2"), ErrorCode::StorageFailed);
    kill(program, SIGKILL);
    waitpid(program, nullptr, 0);

    engine::Clock::Get().SetSpeed(100);
    EXPECT_TRUE(WaitUntil([&] { return OnDisk(list, "1") == "1" && OnDisk(list, "2") == "2"; }));
    engine::Clock::Get().SetSpeed(1);
}

TEST_F(StorageTest, RecordsRefusedByAFullDiskAreWrittenLater) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string ann = UserId(), list = ann + "/Statistics";
    ASSERT_EQ(Write(list + "/1", "{}"), ErrorCode::None);
    {
        const FullDisk fullDisk;
        EXPECT_EQ(Write(list + "/2", "20"), ErrorCode::StorageFailed);
        EXPECT_EQ(Write(list + "/3", "30"), ErrorCode::StorageFailed);
        EXPECT_EQ(Write(list + "/3", "31"), ErrorCode::StorageFailed);
        EXPECT_EQ(Read(list + "/3"), "31");
        EXPECT_EQ(Keys(list), (std::vector<std::string>{"1", "2", "3"}));
        EXPECT_TRUE(HasUnsavedRecords());
        engine::Clock::Get().SetSpeed(100);
        const int64_t later = engine::Clock::Get().Now() + 25 * engine::Clock::second;
        WaitUntil([&] { return engine::Clock::Get().Now() > later; }); // waits until several retries have failed
        services.accounts->SignOut();
        EXPECT_EQ(Write(list + "/4", "40"), ErrorCode::NotSignedIn);
    }
    ASSERT_EQ(SignUp("bob@example.org", password), ErrorCode::None);
    Read(list + "/2", ErrorCode::NotAllowed);
    EXPECT_FALSE(HasUnsavedRecords()) << "the unsaved records belong to another user";
    EXPECT_TRUE(WaitUntil([&] { return OnDisk(list, "3") == "31"; }));
    engine::Clock::Get().SetSpeed(1);
    EXPECT_EQ(OnDisk(list, "2"), "20");
}

TEST_F(StorageTest, DelayedWriteDoesNotReplaceANewerRecord) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/ScoreGame";
    {
        const FullDisk fullDisk;
        EXPECT_EQ(Write(list + "/1", "1"), ErrorCode::StorageFailed);
        EXPECT_EQ(Write(list + "/2", "1"), ErrorCode::StorageFailed);
    }
    EXPECT_EQ(Write(list + "/1", "2"), ErrorCode::None);
    const auto reservedSpaceFile = folder / "backend/kept-room";
    const std::string reserved = engine::ReadText(reservedSpaceFile);
    EXPECT_GE(reserved.size(), 1'000'000u);
    EXPECT_EQ(reserved.find(reserved.substr(0, 16), 1), std::string::npos)
        << "a disk that compresses files would reserve less space";
    Stop(); // makes the last attempt to write the records, which uses the reserved disk space
    EXPECT_FALSE(std::filesystem::exists(reservedSpaceFile));
    Start();
    EXPECT_EQ(Read(list + "/1"), "2");
    EXPECT_EQ(Read(list + "/2"), "1");
}

TEST_F(StorageTest, CopyReplacesADamagedDatabase) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string photo = Upload(PhotoPath(), png), list = UserId() + "/Statistics";
    const auto change = [&](const std::function<void(std::string & content)>& damage) {
        std::string content = engine::ReadText(file);
        damage(content);
        engine::WriteFile(file, content, engine::Access::Private);
    };
    std::optional<UnreadablePage> defect;
    const std::pair<const char*, std::function<void()>> damages[] = {
        {"name of a column", [&] { change([](auto& content) { content[content.find("password TEXT")] = 'q'; }); }},
        {"version of the file format", [&] { change([](auto& content) { content[18] ^= 4; }); }},
        {"version of the schema format", [&] { change([](auto& content) { content[47] ^= 1; }); }},
        {"last page", [&] { change([](auto& content) { content.replace(content.size() - 4096, 4096, 4096, '\0'); }); }},
        {"half of the file", [&] { change([](auto& content) { content.resize(content.size() / 2); }); }},
        {"whole file", [&] { change([](auto& content) { content.assign(100'000, 'x'); }); }},
        {"empty file", [&] { change([](auto& content) { content.clear(); }); }},
        {"key between others", [&] { change([&](auto& content) { content.at(content.find(list + "2")) = '~'; }); }},
        {"unreadable page", [&] { defect.emplace(file, 4096); }},
    };
    int64_t count = 0;
    for (const auto& [name, damage] : damages) {
        SCOPED_TRACE(name);
        ASSERT_EQ(Write(list + "/" + std::to_string(++count), "{}"), ErrorCode::None);
        Stop();
        SaveCopy();
        damage();
        Start();
        EXPECT_EQ(CheckAndFix(), ErrorCode::None);
        EXPECT_EQ(Keys(list).size(), size_t(count));
        EXPECT_EQ(Fetch(RequestDownloadUrl(photo)), png);
        EXPECT_EQ(SignIn("ann@example.org", password), ErrorCode::None);
        EXPECT_EQ(DamagedFileCount(), count);
    }
}

/// The first start after an update finds no copy.
TEST_F(StorageTest, DamagedDatabaseWithoutAUsableCopyIsReplacedWithANewOne) {
    for (const int64_t fileCount : {1, 2}) {
        ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
        Stop();
        std::string content = engine::ReadText(file);
        content.replace(4096, 4096, 4096, '\xa5');
        engine::WriteFile(file, content, engine::Access::Private);
        if (fileCount == 2)
            engine::WriteFile(copy, content, engine::Access::Private);
        Start();
        engine::LogCapture log;
        EXPECT_EQ(CheckAndFix(), ErrorCode::None);
        EXPECT_EQ(log.Count(engine::LogLevel::Error), size_t(fileCount));
    }
    EXPECT_EQ(DamagedFileCount(), 1 + 2);
    EXPECT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
}

TEST_F(StorageTest, DamagedSchemaVersionLosesNothing) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Stop();
    Database(file).Run("PRAGMA user_version = 0");
    Start();
    EXPECT_EQ(SignIn("ann@example.org", password), ErrorCode::None);
}

/// Reading fails in the same way as on a defective disk. But while the disk is disconnected, writing fails, too.
TEST_F(StorageTest, DatabaseOnADisconnectedDiskIsNotReplaced) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Stop();
    for (const bool isStillDisconnected : {false, true}) {
        const UnreadablePage defect(file, 0, isStillDisconnected ? 1000 : 1);
        std::optional<FullDisk> disconnected;
        if (isStillDisconnected)
            disconnected.emplace();
        Start();
        EXPECT_EQ(CheckAndFix(), isStillDisconnected ? ErrorCode::StorageFailed : ErrorCode::None);
        EXPECT_GT(defect.FailureCount(), 0);
        EXPECT_EQ(DamagedFileCount(), 0);
        Stop();
    }
}

TEST_F(StorageTest, DatabaseThatIsMissingForAMomentIsNotReplaced) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Stop();
    SaveCopy();
    Database database(file);
    database.Open();
    database.Close();
    std::filesystem::rename(file, folder / "moved"); // by a program that synchronises the folder
    EXPECT_THROW(database.HasAccounts(), backend::Failure);
    std::filesystem::rename(folder / "moved", file);
    EXPECT_TRUE(database.HasAccounts());
    EXPECT_TRUE(std::filesystem::exists(copy));
}

/// Simulates a process that ended after it had renamed the damaged database, but not SQLite's -wal file.
TEST_F(StorageTest, InterruptedReplacementIsCompleted) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string record = UserId() + "/Statistics/1";
    ASSERT_EQ(Write(record, "1"), ErrorCode::None);
    Stop();
    SaveCopy();
    std::string changes;
    {
        Database database(file);
        database.Run("DELETE FROM records");
        changes = engine::ReadText(file.string() + "-wal");
    }
    engine::Delete(file);
    engine::WriteFile(file.string() + "-wal", changes, engine::Access::Private);
    Start();
    EXPECT_EQ(Read(record), "1");
}

/// Two of the three threads stand for other processes, such as the mailbox program.
TEST_F(StorageTest, SimultaneousStartsReplaceADamagedDatabaseOnce) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Stop();
    constexpr int rounds = 50;
    for (int round = 0; round < rounds; ++round) {
        SaveCopy();
        std::string content = engine::ReadText(file);
        engine::WriteFile(file, content.replace(4096, 4096, 4096, '\xa5'), engine::Access::Private);
        std::barrier together(3);
        std::vector<std::jthread> starts;
        for (int i = 0; i < 3; ++i)
            starts.emplace_back([&] {
                together.arrive_and_wait();
                Database starting(file);
                starting.CheckAndRestore();
                EXPECT_TRUE(starting.Ask("SELECT 1 FROM accounts").Next()) << "round " << round;
            });
    }
    EXPECT_EQ(DamagedFileCount(), rounds);
}

TEST_F(StorageTest, DatabaseIsCopiedAfterEachCheck) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    engine::Clock::Get().SetSpeed(100);
    for (const char* record : {"\"first training\"", "\"second training\""}) {
        ASSERT_EQ(Write(UserId() + "/Statistics/1", record), ErrorCode::None);
        EXPECT_EQ(CheckAndFix(), ErrorCode::None);
        EXPECT_TRUE(
            WaitUntil([&] { return engine::TryReadText(copy).value_or("").find(record) != std::string::npos; }));
    }
    engine::Clock::Get().SetSpeed(1);
}

TEST_F(StorageTest, CopyIsPrivateAndContainsTheLatestChanges) {
    SaveCopy();
    EXPECT_FALSE(std::filesystem::exists(copy)) << "a database without accounts contains no user's data yet";
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Database database(file);
    database.Run("INSERT INTO records VALUES ('list', '1', 'latest')");
    database.SaveCopy();
    ASSERT_TRUE(engine::WaitForBackgroundTasks(10));
    EXPECT_NE(engine::ReadText(copy).find("latest"), std::string::npos);
    EXPECT_EQ(std::filesystem::status(copy).permissions(), std::filesystem::perms(0600));
}

/// One wrong bit on a disk can make a file inaccessible. A link to itself fails in the same way.
TEST_F(StorageTest, InaccessibleCopyIsNoDamage) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    std::filesystem::create_symlink(copy, copy);
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
}

TEST_F(StorageTest, SlowCopyDoesNotReplaceANewerOne) {
    backend::SaveCopy(file, std::vector<uint8_t>(30'000'000));
    backend::SaveCopy(file, {1});
    ASSERT_TRUE(engine::WaitForBackgroundTasks(60));
    EXPECT_EQ(std::filesystem::file_size(copy), 1u);
}

TEST_F(StorageTest, GoodCopyIsOnlyReplacedWithAGoodOne) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics";
    ASSERT_EQ(Write(list + "/1", "1"), ErrorCode::None);
    Stop();
    SaveCopy();
    const std::string good = engine::ReadText(copy);
    Start();
    ASSERT_EQ(Write(list + "/2", "2"), ErrorCode::None);
    Stop();
    {
        const FullDisk fullDisk(4096);
        SaveCopy();
        EXPECT_EQ(engine::ReadText(copy), good);
    }
    for (const size_t size : {0, 8192}) { // an empty file becomes a new database
        engine::WriteFile(file, std::string(size, 'x'), engine::Access::Private);
        SaveCopy();
        EXPECT_EQ(engine::ReadText(copy), good) << size;
    }
    engine::WriteFile(file, "damaged after the check at the start", engine::Access::Private);
    Start();
    EXPECT_EQ(Keys(list), std::vector<std::string>{"1"});
}

/// Older versions moved accounts without a password to the table `lost_accounts`. Somebody else could then register
/// with the same address, but hasn't confirmed it.
TEST_F(StorageTest, AccountsLostByAnOlderVersionReturn) {
    Database database(file);
    const char* add = "INSERT INTO accounts (id, email, verified, password) VALUES (?, ?, ?, 'x')";
    database.Run(add, "eve", "ann@example.org", 0);
    database.Run(add, "bob", "bob@example.org", 1);
    for (const char* name : {"ann", "bob", "cid"})
        database.Run("INSERT INTO lost_accounts VALUES (? || '@example.org', ? || '''s')", name, name);
    database.Run("PRAGMA user_version = 3");
    database.Close();
    auto found = database.Ask("SELECT group_concat(id || password) FROM (SELECT * FROM accounts ORDER BY email)");
    ASSERT_TRUE(found.Next());
    EXPECT_EQ(found.Text(0), "ann's,bobx,cid's");
    EXPECT_EQ(SignIn("cid@example.org", ""), ErrorCode::WrongCredentials) << "the account has no password";
}

/// An older version of the application can also be started in between. It doesn't know the copy, which must not undo
/// its changes.
TEST_F(StorageTest, DatabaseChangedByAnOlderVersionIsMigrated) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string record = UserId() + "/Statistics/1";
    ASSERT_EQ(Write(record, "1"), ErrorCode::None);
    Stop();
    SaveCopy();
    sqlite3* older = nullptr;
    sqlite3_open(file.c_str(), &older);
    const char* changes = "DROP INDEX session_owners; DROP TABLE lost_accounts; DROP INDEX provider_owners;"
                          " DROP INDEX account_owners; PRAGMA user_version = 1; UPDATE records SET json = '2'";
    EXPECT_EQ(sqlite3_exec(older, changes, nullptr, nullptr, nullptr), SQLITE_OK);
    sqlite3_close(older);
    Start();
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
    EXPECT_EQ(Read(record), "2");
    EXPECT_TRUE(Database(file).Ask("SELECT 1 FROM sqlite_schema WHERE name = 'session_owners'").Next());
}

/// Users can go back to an older version of the application.
TEST_F(StorageTest, TableRemovedByALaterVersionIsNoDamage) {
    Database(file).Run("DROP TABLE lost_accounts");
    Database(file).Run("PRAGMA user_version = 100");
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
    EXPECT_EQ(DamagedFileCount(), 0);
}

/// A new password was set on another device, which ended this session. Reading fails from then on, but training
/// sessions are still stored.
TEST_F(StorageTest, TrainingIsStoredAfterAPasswordChangeOnAnotherDevice) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics";
    Database(file).Run("DELETE FROM sessions");
    EXPECT_EQ(Write(list + "/1", "1"), ErrorCode::None);
    EXPECT_EQ(OnDisk(list, "1"), "1");
    Read(list + "/1", ErrorCode::NotSignedIn);
    EXPECT_EQ(Write("somebody/else", "1"), ErrorCode::NotAllowed);

    services.accounts->SignOut();
    EXPECT_EQ(Write(list + "/2", "2"), ErrorCode::NotSignedIn);
    ASSERT_EQ(SignUp("bob@example.org", password), ErrorCode::None);
    EXPECT_EQ(Write(list + "/2", "2"), ErrorCode::NotAllowed);
}

TEST_F(StorageTest, ActivatedSettingsApplyInLaterRuns) {
    const auto fetch = [&](auto done) { services.settings->Fetch(done); };
    const auto activate = [&](auto done) { services.settings->Activate(done); };
    const auto setDefaults = [&](auto done) { services.settings->SetDefaults({{"a", "1"}, {"b", "2"}}, done); };
    EXPECT_EQ(Try(setDefaults).code, ErrorCode::None);
    EXPECT_EQ(Try(fetch).code, ErrorCode::NotFound);
    EXPECT_FALSE(services.settings->LastFetchSucceeded());

    engine::WriteFile(folder / "assets/settings.json", std::string_view(R"({"a": {"list": []}, "c": true})"));
    EXPECT_EQ(Try(fetch).code, ErrorCode::None);
    EXPECT_TRUE(services.settings->LastFetchSucceeded());
    EXPECT_EQ(services.settings->Text("a"), "1") << "fetched settings must not apply before they are activated";
    EXPECT_EQ(Try(activate).code, ErrorCode::None);
    for (int run = 0; run < 2; ++run) {
        EXPECT_EQ(Try(setDefaults).code, ErrorCode::None);
        EXPECT_EQ(services.settings->Text("a"), R"({"list":[]})");
        EXPECT_EQ(services.settings->Text("b"), "2");
        EXPECT_EQ(services.settings->Text("c"), "true");
        EXPECT_EQ(services.settings->Text("d"), "");
        Stop();
        Start();
    }
    engine::WriteFile(folder / "assets/settings.json", std::string_view("{\"a\": "));
    EXPECT_NE(Try(fetch).code, ErrorCode::None);
    EXPECT_EQ(services.settings->Text("a"), R"({"list":[]})");
}

TEST_F(StorageTest, NetworkModelDelaysAndFailsCallsInOrder) {
    double delay = 0.05;
    std::string broken;
    const Backend far = WithNetworkModel(services, [&](const std::string& call) {
        return NetworkConditions{delay, call == broken ? Error{ErrorCode::Offline, "no network"} : Error{}};
    });
    ASSERT_EQ(Try([&](auto done) { far.accounts->SignUp("ann@example.org", password, done); }).code, ErrorCode::None);

    std::vector<std::string> order;
    const auto note = [&](const std::string& what) {
        return Done([&order, what](const Error& error) { order.push_back(what + std::to_string(int(error.code))); });
    };
    far.records->Write(UserId() + "/x", [] { return "1"; }, note("first "));
    delay = 0;
    far.records->Write(UserId() + "/x", [] { return "2"; }, note("second "));
    ASSERT_TRUE(WaitUntil([&] { return order.size() == 2; }));
    EXPECT_EQ(order, (std::vector<std::string>{"first 0", "second 0"}));
    EXPECT_EQ(Read(UserId() + "/x"), "2");

    broken = "Read";
    Get<std::string>([&](auto reply) { far.records->Read(UserId() + "/x", reply); }, ErrorCode::Offline);
    delay = 0.05;
    far.accounts->SignIn({ProviderId::email, "ann@example.org", password}, note("sign-in "));
    far.accounts->SignOut();
    ASSERT_TRUE(WaitUntil([&] { return order.size() == 3; }));
    EXPECT_EQ(order[2], "sign-in 1");
    EXPECT_EQ(UserId(), "");
}

} // namespace
