#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "framework/ApplicationReports.h"
#include "framework/texts/SDKErrorMessage.h"
#include "framework/texts/SLocalizationManager.h"

#include <gtest/gtest.h>

using namespace framework;
using records::ErrorBackendSDKModule;
using records::LocalizationLanguage;

namespace {

struct Localization : testing::Test {
    Localization() {
        Put("EN", "<string name='hello'>Hello</string><string name='only_en'>English</string>");
        Put("RU", "<string name='hello'>Привет</string>");
        texts.SetLocaleUtil(std::make_unique<LocaleUtil>(&files));
    }
    ~Localization() override {
        engine::Phone::Get().SetSystemLanguage("English");
        texts.Shutdown();
        engine::Culture::SetCurrent(engine::Culture::Invariant());
    }

    void Put(const std::string& language, const std::string& strings) {
        files["a/localization/localization-" + language + ".xml"] = "<resources>" + strings + "</resources>";
    }
    void Start(const std::string& systemLanguage) {
        engine::Phone::Get().SetSystemLanguage(systemLanguage);
        texts.Init();
    }

    struct Files : LocaleUtilBase::Table {
        std::string& operator[](const std::string& name) { return try_emplace(name).first->second; }
    } files;
    SLocalizationManager& texts = SLocalizationManager::Instance();
};

TEST_F(Localization, UsesThePhonesLanguage) {
    files["a/localization/custom_localizations.json"] =
        R"({"localizations":[{"languageKey":"ch","cultureName":"zh-TW","kelvarLanguageName":"Chinese"}]})";
    Put("CH", "<string name='hello'>你好</string>");
    struct Case {
        const char *system, *hello;
        LocalizationLanguage language;
        const char *name, *culture;
    };
    for (const Case& each : {Case{"English", "Hello", LocalizationLanguage::EN, "EN", "en-US"},
                             Case{"Russian", "Привет", LocalizationLanguage::RU, "RU", "ru-RU"},
                             Case{"ChineseSimplified", "你好", LocalizationLanguage::OTHER, "ch", "zh-TW"},
                             Case{"German", "Hello", LocalizationLanguage::OTHER, "EN", "en-US"}}) {
        Start(each.system);
        EXPECT_EQ(texts.GetString("hello"), each.hello) << each.system;
        EXPECT_EQ(texts.CurrentLocalizationLanguage(), each.language);
        EXPECT_EQ(texts.CurrentLocalizationLanguageName(), each.name);
        EXPECT_EQ(texts.CurrentCultureName(), each.culture);
    }
    Start("Russian");
    EXPECT_EQ(engine::Format("{0:F}", 12.5), "12,50");
}

TEST_F(Localization, RussianTextGetsNonBreakingSpaces) {
    const std::string text = "Свет и тень у 30 ив — в саду.\nНе спешите";
    Put("RU", "<string name='hello'>" + text + "</string>");
    Start("Russian");
    EXPECT_EQ(engine::Replace(texts.GetString("hello"), "\u00A0", "~"), "Свет и~тень у~30~ив~— в~саду.\nНе~спешите");
}

TEST_F(Localization, FallsBackIfTablesAreMissingOrDamaged) {
    EXPECT_EQ(texts.GetString("hello"), "NO_DATA");
    files["a/localization/custom_localizations.json"] = "{";
    Start("German");
    EXPECT_EQ(texts.GetString("hello"), "Hello");
    EXPECT_EQ(texts.GetString("unknown"), "NONE");
    EXPECT_EQ(texts.GetString(""), "NONE");

    files["a/localization/localization-RU.xml"] = "<resources><string name='hello'>При";
    Start("Russian");
    EXPECT_EQ(texts.GetString("hello"), "Hello") << "uses the English table instead";

    Put("EN", "<string name='hello'>New</string>");
    files["a/localization/localization-EN.xml"] += "<";
    int reloads = 0;
    texts.OnInitializedOrReload.Add(engine::Callback<>([&] { ++reloads; }));
    Start("English");
    EXPECT_EQ(texts.GetString("hello"), "Hello") << "keeps the previous table";
    EXPECT_EQ(reloads, 1);
}

TEST_F(Localization, ReadsTextTablesWithTagsDuplicatesAndMissingNames) {
    struct Reports : IReportService {
        std::vector<std::string> exceptions;
        void ReportException(const std::string& message) override { exceptions.push_back(message); }
        void SetCrashReportKey(const std::string&, const std::string&) override {}
        void LogEvent(const std::string&, const Parameters&) override {}
    };
    auto reports = std::make_shared<Reports>();
    ApplicationReports::UseService(reports);
    Put("EN", "<string name='a'> x &amp; <b>y</b>\n</string><string name='a'>second</string><string>no name</string>"
              "<string id='other' name='b'>first attribute</string><text name='c'>no string</text>");
    Start("English");
    ApplicationReports::UseService(nullptr);

    EXPECT_EQ(texts.GetString("a"), " x & y\n");
    EXPECT_EQ(reports->exceptions, std::vector<std::string>{"[LocaleUtilBase][LoadXmlData] key a already exists!"});
    EXPECT_EQ(texts.GetString("other"), "first attribute");
    EXPECT_FALSE(texts.ContainsStringKey("b") || texts.ContainsStringKey("c") || texts.ContainsStringKey(""));
    EXPECT_THROW(LocaleUtil(&files).ReadXmlData("a/localization/localization-EN.xml", false), std::invalid_argument);

    std::string deep, ends;
    for (int i = 0; i < 100'000; ++i) {
        deep += "<b>";
        ends += "</b>";
    }
    Put("EN", "<string name='a'>" + deep + ends + "</string>");
    EXPECT_THROW(LocaleUtil(&files).ReadXmlData("a/localization/localization-EN.xml", true), std::runtime_error);
}

template <class Throw>
std::exception_ptr Caught(Throw raise) {
    try {
        raise();
    } catch (...) {
        return std::current_exception();
    }
    return nullptr;
}

std::exception_ptr Wrapped(std::exception_ptr inner, int times) {
    for (; times > 0; --times)
        inner = Caught([&] {
            try {
                std::rethrow_exception(inner);
            } catch (...) {
                std::throw_with_nested(std::runtime_error("task"));
            }
        });
    return inner;
}

TEST_F(Localization, BackendErrorsHaveTextsByCodeOrModule) {
    Put("EN", "<string name='backend_error_17'>Wrong password</string>"
              "<string name='backend_error_AuthLogin'>Sign-in failed</string>");
    Start("English");
    const auto code17 = std::make_exception_ptr(BackendException(17));
    const auto code5 = std::make_exception_ptr(BackendException(5));
    const auto message = [](std::exception_ptr error) {
        return SDKErrorMessage::GetBackendErrorMessage(error, ErrorBackendSDKModule::AuthLogin);
    };
    EXPECT_EQ(message(code17), "Wrong password");
    EXPECT_EQ(message(Wrapped(code17, 3)), "Wrong password");
    EXPECT_EQ(message(Wrapped(code17, 4)), "Sign-in failed (0)");
    EXPECT_EQ(message(code5), "Sign-in failed (5)");
    EXPECT_EQ(message(nullptr), "Sign-in failed (0)");
}

/// The shipped text tables have the same keys in both languages.
TEST(ShippedTexts, ExistInEnglishAndRussian) {
    LocaleUtilBase::Table files;
    for (const std::string language : {"EN", "RU"}) {
        const std::string name = "a/localization/localization-" + language + ".xml";
        files.insert_or_assign(name, engine::ReadText(std::string(SOURCE_FOLDER "/content/BuildInContent/") + name));
    }
    const LocaleUtil util(&files);
    const auto english = util.ReadXmlData("a/localization/localization-EN.xml", false);
    const auto russian = util.ReadXmlData("a/localization/localization-RU.xml", false);
    for (const auto& [key, text] : english)
        EXPECT_TRUE(russian.contains(key)) << key;
    for (const auto& [key, text] : russian)
        EXPECT_TRUE(english.contains(key)) << key;
}

} // namespace
