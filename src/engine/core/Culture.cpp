#include "engine/core/Culture.h"

#include "engine/core/Text.h"

#include <algorithm>
#include <atomic>
#include <vector>

namespace engine {

namespace {

template <size_t Count>
std::array<std::string, Count> Names(std::string_view text) {
    std::array<std::string, Count> names;
    const std::vector<std::string> parts = Split(text, " ");
    std::copy_n(parts.begin(), std::min(Count, parts.size()), names.begin());
    return names;
}

Culture Make(std::string name, std::string decimal, std::string group, std::string date, std::string time,
             std::string_view months, std::string_view shortMonths, std::string_view days, std::string_view shortDays) {
    return {std::move(name), std::move(decimal),  std::move(group), Names<12>(months), Names<12>(shortMonths),
            Names<7>(days),  Names<7>(shortDays), std::move(date),  std::move(time)};
}

constexpr std::string_view EnglishMonths =
    "January February March April May June July August September October November December";
constexpr std::string_view EnglishShortMonths = "Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec";
constexpr std::string_view EnglishDays = "Sunday Monday Tuesday Wednesday Thursday Friday Saturday";
constexpr std::string_view EnglishShortDays = "Sun Mon Tue Wed Thu Fri Sat";

/// The invariant culture first; the first one of a language stands for its other regions.
const std::vector<Culture>& All() {
    static const std::vector<Culture> cultures{
        Make("", ".", ",", "MM/dd/yyyy", "HH:mm", EnglishMonths, EnglishShortMonths, EnglishDays, EnglishShortDays),
        Make("en-US", ".", ",", "M/d/yyyy", "h:mm tt", EnglishMonths, EnglishShortMonths, EnglishDays,
             EnglishShortDays),
        Make("ru-RU", ",", "\u00A0", "dd.MM.yyyy", "HH:mm",
             "января февраля марта апреля мая июня июля августа сентября октября ноября декабря",
             "янв. февр. мар. апр. мая июн. июл. авг. сент. окт. нояб. дек.",
             "воскресенье понедельник вторник среда четверг пятница суббота", "вс пн вт ср чт пт сб"),
        Make("de-DE", ",", ".", "dd.MM.yyyy", "HH:mm",
             "Januar Februar März April Mai Juni Juli August September Oktober November Dezember",
             "Jan. Feb. März Apr. Mai Juni Juli Aug. Sept. Okt. Nov. Dez.",
             "Sonntag Montag Dienstag Mittwoch Donnerstag Freitag Samstag", "So Mo Di Mi Do Fr Sa"),
        Make("fr-FR", ",", "\u202F", "dd/MM/yyyy", "HH:mm",
             "janvier février mars avril mai juin juillet août septembre octobre novembre décembre",
             "janv. févr. mars avr. mai juin juil. août sept. oct. nov. déc.",
             "dimanche lundi mardi mercredi jeudi vendredi samedi", "dim. lun. mar. mer. jeu. ven. sam."),
        Make("es-ES", ",", ".", "dd/MM/yyyy", "H:mm",
             "enero febrero marzo abril mayo junio julio agosto septiembre octubre noviembre diciembre",
             "ene. feb. mar. abr. may. jun. jul. ago. sept. oct. nov. dic.",
             "domingo lunes martes miércoles jueves viernes sábado", "do. lu. ma. mi. ju. vi. sá."),
        Make("zh-CN", ".", ",", "yyyy/M/d", "HH:mm", "一月 二月 三月 四月 五月 六月 七月 八月 九月 十月 十一月 十二月",
             "1月 2月 3月 4月 5月 6月 7月 8月 9月 10月 11月 12月", "星期日 星期一 星期二 星期三 星期四 星期五 星期六",
             "周日 周一 周二 周三 周四 周五 周六"),
    };
    return cultures;
}

std::atomic<const Culture*> current = nullptr;

} // namespace

const Culture& Culture::Invariant() {
    return All().front();
}

const Culture& Culture::Get(std::string_view name) {
    for (const Culture& culture : All())
        if (EqualsNoCase(culture.name, name))
            return culture;
    const std::string_view language = name.substr(0, name.find_first_of("-_"));
    for (const Culture& culture : All())
        if (!language.empty() &&
            EqualsNoCase(std::string_view(culture.name).substr(0, culture.name.find('-')), language))
            return culture;
    return Invariant();
}

const Culture& Culture::Current() {
    const Culture* culture = current;
    return culture ? *culture : Invariant();
}

void Culture::SetCurrent(const Culture& culture) {
    current = &Get(culture.name);
}

} // namespace engine
