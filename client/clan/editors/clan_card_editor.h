#pragma once
#include "common/base_behaviour.h"
#include "common/data/clan.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class InputField;
class Text;
}

namespace Kestrova::Client {

class Stepper;

// What the leader decides about his clan, whether he founds it or changes it later.
class ClanCardEditor : public BaseBehaviour {
public:
    CLASS(ClanCardEditor, BaseBehaviour)
    NEEDS(
        (Reference<class LocationWindow>) _locationWindow,
        (Reference<class BadgeConstructorWindow>) _badgeConstructorWindow,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<InputField>) clanDescriptionField,
        (Link<Image>) badgeImage,
        (Link<Text>) typeText,
        (Link<Stepper>) trophies,
        (Link<Text>) locationText)
    CALLS(OnBadgeClick, OnTypePrevClick, OnTypeNextClick, OnLocationClick)

    String Description() const;
    ClanInfo::BadgeType badge = ClanInfo::BadgeType::Badge_1;
    ClanInfo::JoiningType joiningType = ClanInfo::JoiningType::Open;
    ClanInfo::Location location = ClanInfo::Location::All;
    int Trophies() const;

    void Set(const ClanData& clan);
    void Update(const ClanData& old, const ClanData& clan);  // what the leader has changed here stays
    bool IsChanged(const ClanData& clan) const;

    void OnWake() override;
    void OnEnabled() override;

private:
    void Show();
    void SetBadge(ClanInfo::BadgeType type);
    void SetLocation(ClanInfo::Location value);
    void OnBadgeClick();
    void OnTypePrevClick();
    void OnTypeNextClick();
    void OnLocationClick();
};

}
