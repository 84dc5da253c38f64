#include "client/common/localisation/strings_getter.h"
#include "base/text/upper_case.h"

namespace Kestrova::Client {

void StringsGetter::FindComponent() {
    if (!TextComponent) TextComponent = Get<Text>();
}

void StringsGetter::OnBegin() {
    if (updateOnStart) SetNewText(textId);
}

void StringsGetter::SetNewTextWithoutId(String text) {
    FindComponent();
    if (TextComponent) TextComponent->text = needUpper ? String(UpperCase(text)) : text;
}

void StringsGetter::SetNewColor(Color color) {
    FindComponent();
    if (TextComponent) TextComponent->color = color;
}

}
