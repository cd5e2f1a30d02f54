#include "app/Mailbox.h"
#include "app/Components.h"
#include "backend/EmbeddedBackend.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "framework/ApplicationSignals.h"

#include <gtest/gtest.h>

using backend::Done;

/// Without a mail server, the application itself must show address confirmation e-mails, but not those that reset a
/// password.
TEST(Mailbox, ConfirmsAddresses) {
    const auto folder = std::filesystem::temp_directory_path() / "mailbox";
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    app::RegisterAllComponents();
    auto& world = engine::World::Get();
    backend::EmbeddedBackend server({.folder = folder});
    auto& accounts = *server.GetAccounts();
    app::Mailbox::SubscribeToUnsentMails(server.GetAccounts());
    const auto waitUntil = [&](auto ready) {
        return Eventually(ready, [&] {
            engine::MainQueue::Get().Run();
            world.RunFrame();
        });
    };
    int answers = 0;
    const Done done([&](const backend::Error& error) { answers += error ? 100 : 1; });
    int hiddenToasts = 0;
    const engine::Callback<> countToast([&] { ++hiddenToasts; });
    framework::ApplicationSignals::Instance().ToastHideMsgAndProgress.Add(countToast);
    const auto mails = [&] { return backend::Outbox(folder).Mails().size(); };

    accounts.SignUp("ann@example.org", "a password", done);
    accounts.SendPasswordResetMail("ann@example.org", done);
    ASSERT_TRUE(waitUntil([&] { return answers == 2 && mails() == 1; }));
    int turns = 0;
    waitUntil([&] { return ++turns > 50; });
    EXPECT_EQ(world.Find<app::Mailbox>(), nullptr);

    accounts.SendVerificationMail(done);
    ASSERT_TRUE(waitUntil([&] { return world.Find<app::Mailbox>() != nullptr; }));
    auto& mailbox = *world.Find<app::Mailbox>();
    // The first attempt fails, because the database can't be used.
    backend::Database database(folder / backend::DatabaseThread::databaseName);
    for (const char* change : {"ALTER TABLE links RENAME TO away", "ALTER TABLE away RENAME TO links"}) {
        database.Run(change);
        const std::string before = mailbox.text->text;
        mailbox.OnAction();
        ASSERT_TRUE(waitUntil([&] { return mailbox.text->text != before; }));
    }
    EXPECT_EQ(hiddenToasts, 1) << "the toast that asks the user to open the e-mail must disappear";
    accounts.Reload(done);
    ASSERT_TRUE(waitUntil([&] { return answers == 4; }));
    EXPECT_TRUE(accounts.CurrentUser()->isEmailVerified);
    mailbox.OnAction();
    world.RunFrame();
    EXPECT_EQ(world.Find<app::Mailbox>(), nullptr);
    engine::Delete(folder);
}
