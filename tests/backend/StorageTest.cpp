#include "backend/BackendFixture.h"
#include "backend/database/DatabaseRepair.h"
#include "backend/database/PageReader.h"
#include "backend/NetworkModel.h"
#include "engine/core/Clock.h"
#include "engine/core/FullDisk.h"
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
        Database database(folder / "backend" / DatabaseThread::databaseName);
        auto found = database.Ask("SELECT json FROM records WHERE place = ? AND key = ?", place, key);
        return found.Next() ? found.Text(0) : "";
    }
    /// Makes the first page of a table or an index unreadable.
    void Damage(const std::string& name) {
        const auto file = folder / "backend" / DatabaseThread::databaseName;
        int64_t page = 0;
        {
            Database database(file);
            auto found = database.Ask("SELECT rootpage FROM sqlite_schema WHERE name = ?", name);
            ASSERT_TRUE(found.Next());
            page = found.Number(0);
        }
        std::string content = engine::ReadText(file);
        content.replace(size_t(page - 1) * pageSize, pageSize, pageSize, '\xa5');
        engine::WriteFile(file, content, engine::Access::Private);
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
    EXPECT_EQ(DamagedFileCount(), 0) << "a healthy database must not be repaired";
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

TEST_F(StorageTest, DamagedDatabaseIsRenamedAndReplaced) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Stop();
    const auto file = folder / "backend/backend.db";
    engine::WriteFile(file, std::string(100'000, 'x'), engine::Access::Private);
    engine::Delete(file.string() + "-wal");
    Start();
    engine::LogCapture log;
    EXPECT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 1u);
    EXPECT_EQ(DamagedFileCount(), 1);
}

TEST_F(StorageTest, CheckFindsADamagedColumnName) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Stop();
    const auto file = folder / "backend/backend.db";
    std::string content = engine::ReadText(file);
    content.replace(content.find("password TEXT"), 8, "passwurd");
    engine::WriteFile(file, content, engine::Access::Private);
    Start();
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
    EXPECT_EQ(SignIn("ann@example.org", password), ErrorCode::None);
}

/// SQLite searches records by their keys, so a damaged key would hide those that follow it.
TEST_F(StorageTest, DamagedKeyHidesNoOtherRecords) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics";
    for (const char* key : {"1", "2", "3", "4", "5"})
        ASSERT_EQ(Write(list + "/" + key, "{}"), ErrorCode::None);
    Stop();
    const auto file = folder / "backend/backend.db";
    std::string content = engine::ReadText(file);
    content.at(content.find(list + "2")) = '~';
    engine::WriteFile(file, content, engine::Access::Private);
    Start();
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
    EXPECT_EQ(Keys(list), (std::vector<std::string>{"1", "3", "4", "5"}));
}

/// Simulates a disk that lost the latest version of one page, for example in a power failure. Only the records in this
/// page may be missing or old.
TEST_F(StorageTest, RepairFindsTheLatestRecordsDespiteAnOldPage) {
    const auto file = folder / "backend" / DatabaseThread::databaseName;
    constexpr int count = 60, maxRecordsInPage = 13;
    const auto write = [&](const std::string& version, int step) {
        Database database(file);
        for (int i = 0; i < count; i += step)
            database.Run("INSERT OR REPLACE INTO records VALUES ('list', ?, ?)", std::to_string(100 + i),
                         "{\"" + version + "\":\"" + std::string(300, 'x') + "\"}");
    };
    write("old", 3);
    const std::string before = engine::ReadText(file);
    write("new", 1);
    const std::string after = engine::ReadText(file);
    int oldPages = 0;
    for (size_t page = pageSize; page < before.size(); page += pageSize) {
        if (before.compare(page, pageSize, after, page, pageSize) == 0)
            continue;
        SCOPED_TRACE(page / pageSize + 1);
        ++oldPages;
        std::string content = after;
        engine::WriteFile(file, content.replace(page, pageSize, before, page, pageSize), engine::Access::Private);
        Database database(file);
        database.CheckAndRepair();
        auto found = database.Ask("SELECT count(*) FROM records WHERE json LIKE '{\"new%'");
        ASSERT_TRUE(found.Next());
        EXPECT_GE(found.Number(0), count - maxRecordsInPage);
    }
    EXPECT_GT(oldPages, 1);
}

/// Simulates a process that ended after it had removed the damaged file, but not SQLite's -wal file.
TEST_F(StorageTest, InterruptedRepairIsCompleted) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics", file = folder / "backend/backend.db";
    ASSERT_EQ(Write(list + "/1", "1"), ErrorCode::None);
    Stop();
    std::filesystem::copy_file(file, file + ".mended");
    Start();
    ASSERT_EQ(Write(list + "/1", "2"), ErrorCode::None);
    const std::string beside = engine::ReadText(file + "-wal");
    ASSERT_FALSE(beside.empty());
    Stop();
    engine::Delete(file);
    engine::WriteFile(file + "-wal", beside, engine::Access::Private);

    Start();
    EXPECT_EQ(Read(list + "/1"), "1");
}

TEST_F(StorageTest, RepairLosesOnlyRecordsOfDamagedPages) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics";
    // Write the records out of order, so that the pages of the file aren't sorted by key.
    for (int i = 0; i < 100; ++i)
        ASSERT_EQ(Write(list + "/" + std::to_string(100 + i * 37 % 100), "\"" + std::string(1000, 'x') + "\""),
                  ErrorCode::None);
    Stop();
    const auto file = folder / "backend/backend.db";
    const auto garble = [](std::string& content, const char* record) {
        content.replace(content.find(record) / pageSize * pageSize, pageSize, pageSize, '\xa5');
    };
    const std::pair<const char*, std::function<void(std::string&)>> damages[] = {
        {"the last pages", [](std::string& content) { content.resize(content.size() - 3 * pageSize); }},
        {"pages far apart",
         [&](std::string& content) {
             garble(content, "Statistics120");
             garble(content, "Statistics180");
         }},
        {"the first page", [](std::string& content) { content.replace(0, pageSize, pageSize, '\xa5'); }},
        {"version of the file format", [](std::string& content) { content[18] ^= 4; }},
        {"version of the schema format", [](std::string& content) { content[47] ^= 1; }},
        {"version of the schema", [](std::string& content) { content[63] = 0; }},
    };
    for (const auto& [place, damage] : damages) {
        SCOPED_TRACE(place);
        std::string content = engine::ReadText(file);
        damage(content);
        engine::WriteFile(file, content, engine::Access::Private);

        Start();
        {
            const FullDisk fullDisk;
            for (int attempt = 0; attempt < 2; ++attempt)
                EXPECT_EQ(CheckAndFix(), ErrorCode::StorageFailed);
        }
        EXPECT_GE(Keys(list).size(), 80u) << "the database must be repaired as soon as the disk has space";
        EXPECT_EQ(Write(list + "/150", "{}"), ErrorCode::None);
        EXPECT_EQ(SignIn("ann@example.org", password), ErrorCode::None);
        Stop();
    }
}

TEST_F(StorageTest, RepairLosesOnlyRecordsOfUnreadablePages) {
    const std::string file = folder / "backend" / DatabaseThread::databaseName, parts[] = {"", "-wal"};
    std::string contents[2];
    {
        Database database(file);
        const auto write = [&](const char* list) {
            for (int i = 100; i < 140; ++i)
                database.Run("INSERT INTO records VALUES (?, ?, ?)", list, std::to_string(i),
                             "\"" + std::string(300, 'x') + "\"");
        };
        write("earlier");
        database.Close(); // moves the records from the -wal file into the database
        write("latest");
        std::ranges::transform(parts, contents, [&](const auto& part) { return engine::ReadText(file + part); });
    }
    const struct {
        const char* place;
        int part;
        size_t offset;
        int64_t readable; ///< number of records
    } cases[] = {
        {"first page", 0, 0, 80},
        {"page with records", 0, contents[0].find("earlier105"), 65},
        {"middle of the -wal file", 1, contents[1].size() / 2, 55},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.place);
        Stop();
        for (int part : {0, 1})
            engine::WriteFile(file + parts[part], contents[part], engine::Access::Private);
        const UnreadablePage defect(file + parts[each.part], int64_t(each.offset));
        Start();
        EXPECT_EQ(CheckAndFix(), ErrorCode::None);
        const int failures = defect.FailureCount();
        EXPECT_GT(failures, 0);
        Database database(file);
        auto found = database.Ask("SELECT count(*), sum(length(json)) FROM records");
        ASSERT_TRUE(found.Next());
        EXPECT_GE(found.Number(0), each.readable);
        EXPECT_EQ(defect.FailureCount(), failures) << "each attempt can take a minute";
    }
}

/// Reading fails in the same way as on a defective disk.
TEST_F(StorageTest, DatabaseOnADisconnectedDiskIsNotRepaired) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    Stop();
    const UnreadablePage defect(folder / "backend/backend.db", 0, 1);
    Start();
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
    EXPECT_EQ(defect.FailureCount(), 1);
    EXPECT_EQ(DamagedFileCount(), 0);
}

/// SQLite reaches the other pages of a table only through the first one, which this test destroys.
TEST_F(StorageTest, RepairFindsRowsBelowADamagedRootPage) {
    const auto file = folder / "backend" / DatabaseThread::databaseName;
    constexpr int count = 200;
    for (const std::string table : {"accounts", "records"}) {
        SCOPED_TRACE(table);
        {
            Database database(file);
            const std::string filler(300, 'x');
            for (int i = 0; i < count; ++i) {
                const std::string id = std::to_string(i);
                database.Run("INSERT OR REPLACE INTO accounts (id, email, password) VALUES (?, ?, ?)", id, id, filler);
                database.Run("INSERT OR REPLACE INTO providers (provider, subject, account) VALUES ('x', ?, ?)", id,
                             id);
                database.Run("INSERT OR REPLACE INTO records VALUES ('list', ?, ?)", id, "{\"x\":\"" + filler + "\"}");
            }
            database.Run("INSERT INTO records SELECT 'gone', key, json FROM records");
            database.Run("DELETE FROM records WHERE place = 'gone'");
        }
        Damage(table);
        RepairDatabase(file);
        Database mended(file);
        auto found = mended.Ask("SELECT (SELECT count(*) FROM accounts WHERE password > ''),"
                                " (SELECT count(*) FROM records WHERE place = 'list'),"
                                " (SELECT count(*) FROM accounts) + (SELECT count(*) FROM records)");
        ASSERT_TRUE(found.Next());
        EXPECT_GE(found.Number(0), count - 20);
        EXPECT_GE(found.Number(1), count - 20);
        EXPECT_EQ(found.Number(2), found.Number(0) + found.Number(1))
            << "the repair must not import deleted rows or rows of other tables";
    }
}

/// The file contains the id and the address of an account three times, and the id of a provider's user twice more. This
/// test damages each letter of one copy at a time. Some damages turn Ann's address or subject into Bob's.
TEST_F(StorageTest, DamagedBitDoesNotMixUpAccounts) {
    const auto file = folder / "backend" / DatabaseThread::databaseName;
    const struct {
        std::string id, email, password, subject;
    } ann{"ann", "a@example.net", "Ann's", "subject 2"}, bob{"bob", "a@example.neu", "Bob's", "subject 3"};
    {
        Database database(file);
        for (const auto& user : {ann, bob}) {
            database.Run("INSERT INTO accounts (id, email, password) VALUES (?, ?, ?)", user.id, user.email,
                         user.password);
            database.Run("INSERT INTO providers (provider, subject, account) VALUES ('google', ?, ?)", user.subject,
                         user.id);
        }
    }
    const std::string content = engine::ReadText(file);
    int copies = 0;
    for (const std::string& copy :
         {ann.id + ann.email, ann.email + ann.id, ann.subject + ann.id, ann.id + "google" + ann.subject}) {
        for (size_t start = 0; (start = content.find(copy, start)) != std::string::npos; ++start, ++copies) {
            for (size_t letter = 0; letter < copy.size(); ++letter) {
                SCOPED_TRACE(copy + " " + std::to_string(letter));
                std::string damaged = content;
                damaged[start + letter] ^= 1;
                engine::WriteFile(file, damaged, engine::Access::Private);
                Database database(file);
                database.CheckAndRepair();
                for (const auto& user : {ann, bob}) {
                    auto found = database.Ask("SELECT a.id, p.account, password FROM accounts a, providers p"
                                              " WHERE a.email = ? AND subject = ?",
                                              user.email, user.subject);
                    ASSERT_TRUE(found.Next());
                    EXPECT_EQ(found.Text(0), user.id);
                    EXPECT_EQ(found.Text(1), user.id);
                    EXPECT_TRUE(found.Text(2) == user.password || found.Text(2).empty()) << found.Text(2);
                }
            }
        }
    }
    EXPECT_EQ(copies, 5);
}

/// The passwords and the list of tables are lost, because the first pages of the database file are damaged. Only a user
/// who receives e-mails for the address of an account can set a new password.
TEST_F(StorageTest, AccountWithALostPasswordBelongsToTheOwnerOfItsAddress) {
    const std::string ann = "ann@example.org", bob = "bob@example.org";
    std::map<std::string, std::string> ids;
    for (const std::string& email : {ann, bob}) {
        ASSERT_EQ(SignUp(email, password), ErrorCode::None);
        ids[email] = UserId();
        ASSERT_EQ(Write(UserId() + "/Statistics/1", "\"" + email + "\""), ErrorCode::None);
    }
    ASSERT_EQ(Write(UserId() + "/eve@example.org/" + ids[ann], "1"), ErrorCode::None);
    Stop();
    const auto file = folder / "backend" / DatabaseThread::databaseName;
    constexpr size_t damagedSize = 7 * pageSize; // the tables before `records`
    std::string content = engine::ReadText(file);
    content.replace(0, damagedSize, damagedSize, '\xa5');
    engine::WriteFile(file, content, engine::Access::Private);

    Start();
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
    {
        Database database(file);
        auto found = database.Ask("SELECT group_concat(email) FROM (SELECT email FROM accounts ORDER BY email)");
        ASSERT_TRUE(found.Next());
        EXPECT_EQ(found.Text(0), ann + "," + bob) << "a record's path isn't an e-mail address, even if it looks so";
    }
    for (const std::string& email : {ann, bob}) {
        EXPECT_EQ(SignIn(email, password), ErrorCode::WrongCredentials) << "the damaged pages contained the password";
        EXPECT_EQ(SignIn(email, ""), ErrorCode::WrongCredentials);
        EXPECT_EQ(SignUp(email, "somebody else's"), ErrorCode::EmailInUse);
        const size_t count = Links().size();
        ASSERT_EQ(Try([&](auto done) { services.accounts->SendPasswordResetMail(email, done); }).code, ErrorCode::None);
        ASSERT_TRUE(WaitUntil([&] { return Links().size() > count; }));
        {
            Database database(file);
            AccountStore(database).ResetPassword(Links().back(), "a new beginning");
        }
        ASSERT_EQ(SignIn(email, "a new beginning"), ErrorCode::None);
        EXPECT_EQ(Read(ids[email] + "/Statistics/1"), "\"" + email + "\"");
    }
}

/// Older versions moved accounts without a password to the table `lost_accounts`. Somebody else could then register
/// with the same address, but hasn't confirmed it.
TEST_F(StorageTest, AccountsLostByAnOlderVersionReturn) {
    Database database(folder / "backend" / DatabaseThread::databaseName);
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
}

TEST_F(StorageTest, DamagedSessionTableKeepsTheUserSignedIn) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string record = UserId() + "/Statistics/1";
    ASSERT_EQ(Write(record, "1"), ErrorCode::None);
    const auto damageSessions = [&] {
        Stop();
        Damage("sessions");
        Start();
    };
    damageSessions();
    EXPECT_EQ(Read(record), "1");

    // Databases with schema version 2 lack the index from which sessions are recovered, so the user is signed out. The
    // other tables must still be recovered.
    Stop();
    Damage("sessions");
    const auto file = folder / "backend" / DatabaseThread::databaseName;
    sqlite3* older = nullptr;
    sqlite3_open(file.c_str(), &older);
    EXPECT_EQ(sqlite3_exec(older, "DROP INDEX session_owners; PRAGMA user_version = 2", nullptr, nullptr, nullptr), 0);
    sqlite3_close(older);
    Start();
    Read(record, ErrorCode::NotSignedIn);
    ASSERT_EQ(SignIn("ann@example.org", password), ErrorCode::None);
    EXPECT_EQ(Read(record), "1");
    damageSessions();
    EXPECT_EQ(Read(record), "1");
}

TEST_F(StorageTest, DamagedIndexKeepsPhotos) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string uploaded = Upload(PhotoPath(), png);
    Stop();
    Damage("sqlite_autoindex_files_1");
    Start();
    EXPECT_EQ(CheckAndFix(), ErrorCode::None);
    EXPECT_EQ(Fetch(RequestDownloadUrl(uploaded)), png);
}

/// If a database is damaged, its sessions are recovered from an index. Old databases must get this index when they are
/// opened, because they lack it.
TEST_F(StorageTest, OldDatabaseIsMigratedWhenOpened) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string record = UserId() + "/Statistics/1";
    ASSERT_EQ(Write(record, "1"), ErrorCode::None);
    Stop();
    {
        Database database(folder / "backend" / DatabaseThread::databaseName);
        for (const char* statement :
             {"DROP INDEX session_owners", "DROP TABLE lost_accounts", "DROP INDEX provider_owners",
              "DROP INDEX account_owners", "PRAGMA user_version = 1"})
            database.Run(statement);
    }
    Start();
    EXPECT_EQ(Read(record), "1");
    Stop();
    Damage("sessions");
    Start();
    EXPECT_EQ(Read(record), "1") << "the user must still be signed in";
}

/// A new password was set on another device, which ended this session. Reading fails from then on, but training
/// sessions are still stored.
TEST_F(StorageTest, TrainingIsStoredAfterAPasswordChangeOnAnotherDevice) {
    ASSERT_EQ(SignUp("ann@example.org", password), ErrorCode::None);
    const std::string list = UserId() + "/Statistics";
    Database(folder / "backend" / DatabaseThread::databaseName).Run("DELETE FROM sessions");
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
