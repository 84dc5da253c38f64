#pragma once
#include "base/values/enumeration.h"

// What the trigger system counts and watches. Only the names matter: the trigger database and the saved
// state hold them, so a member may move but never change its spelling.
namespace Kestrova::Client {

// Events that the game reports.
PLAIN_ENUM(TriggerEvents,
    test_event, arena_greeting, arena_target, arena_base, arena_deploy_first, arena_capture, arena_deploy_second,
    arena_need_win_start, arena_need_win_end, first_chest, first_chest_accelerate, first_chest_open,
    first_open_decks, first_get_card, upgrade_card, battle_second, arena_mobpanel, arena_deploy_rookie,
    arena_control_rookie, arena_destroy_player_squad_start, arena_destroy_player_squad, arena_flags, second_chest,
    second_chest_accelerate, second_chest_open, open_decks_general, decks_general, battle_second_2,
    arena_take_general, third_chest, third_chest_accelerate, third_chest_open, open_decks_nation, decks_see_nation,
    decks_need_more_cards, decks_set_deck, battle_second_3, arena_deploy_rookie_2, arena_deploy_divisiongun,
    arena_stop_squad, fourth_chest, fourth_chest_accelerate, fourth_chest_open, epic_card_open_decks, epic_card_put,
    medals_flags, bp_glory, bp_free, arena_universal, arena_enable_fogofwar, arena_inforadius, arena_commandercard,
    arena_about_fogofwar)

PLAIN_ENUM(TriggerIntParameters, test_int, count_control)
PLAIN_ENUM(TriggerFloatParameters)  // the kind exists, but nothing uses it yet
PLAIN_ENUM(TriggerStringParameters, test_string)
PLAIN_ENUM(TriggerSetParameters, used_interaction_tutorials)

// Flags of the steps of the tutorial and the guided interface.
PLAIN_ENUM(TriggerBoolParameters,
    is_privacy_policy_start, is_privacy_policy_end, test_bool, is_tutorial_start, is_arena_greeting, is_arena_base,
    is_deploy_first, is_deploy_second, is_arena_control, is_arena_control_end, is_arena_control_2,
    is_arena_control_2_end, is_arena_tactical_card_start, is_arena_tactical_card_end, is_completed_step_0,
    is_completed_step_1, is_completed_step_2, is_completed_step_3, is_completed_step_4, is_first_chest_start,
    is_first_chest_end, is_first_chest_accelerate_start, is_first_chest_accelerate_end, is_first_chest_open_start,
    is_first_chest_open_click, is_first_chest_open_end, is_first_open_decks, is_upgrade_btn,
    is_upgrade_btn_continue, is_battle_second, is_battle_second_end, is_arena_mobpanel, is_deploy_rookie,
    is_arena_control_rookie, is_second_chest_start, is_second_chest_end, is_second_chest_accelerate_start,
    is_second_chest_accelerate_end, is_second_chest_open_start, is_second_chest_open_click,
    is_second_chest_open_end, is_open_decks_general, is_decks_general_properties, is_battle_second_2,
    is_battle_second_2_end, is_check_wait_message, is_arena_take_general, is_arena_use_general,
    is_third_chest_start, is_third_chest_end, is_third_chest_accelerate_start, is_third_chest_accelerate_end,
    is_third_chest_open_start, is_third_chest_open_click, is_third_chest_open_end, is_open_decks_nation,
    is_decks_set_deck, is_battle_second_3, is_battle_second_3_end, is_arena_deploy_rookie_2_start,
    is_arena_deploy_rookie_2_end, is_arena_deploy_divisiongun_2_end, is_arena_control_divisiongun, is_stop_squad,
    is_arena_rate, is_fourth_chest_start, is_fourth_chest_end, is_fourth_chest_accelerate_start,
    is_fourth_chest_accelerate_end, is_fourth_chest_open_start, is_fourth_chest_open_click,
    is_fourth_chest_open_get_card, is_fourth_chest_open_end, is_epic_card_open_decks, is_epic_card_end,
    is_arena_inforadius, is_arena_inforadius_end, is_player_not_active_3, is_player_not_active_3_general,
    is_medals_flags, is_finish, is_shop_enable, is_event_enable_start, is_event_enable_end,
    is_check_wait_message_general, is_arena_capture_flag, is_arena_universal, is_check_wait_message_in_game,
    is_player_not_active_in_game, is_player_not_active_in_game_2, is_player_not_active, is_player_not_active_1,
    is_player_not_active_2, is_arena_about_fogofwar, is_arena_attackradius, is_arena_after_use_commandercard,
    is_arena_fogofwar_button_start, is_arena_fogofwar_button_end, is_battle_second_not_active_0,
    is_battle_second_not_active_1, is_battle_second_not_active_2_0, is_battle_second_not_active_2_1,
    is_check_wait_message_in_menu, is_arena_squad_control_start, is_arena_squad_control_end, is_list_arenas_start,
    is_list_arenas_end, is_name_player, is_name_player_end, is_glory_chest_start, is_glory_chest_end,
    is_deck_not_full_start, is_deck_not_full_end, is_warlord_chest_click, is_warlord_chest_start,
    is_warlord_chest_end, is_direct_control_start, is_direct_control_end, is_free_chest_start, is_free_chest_shop,
    is_free_chest_end, is_emoji_start, is_emoji_end, is_daily_start, is_daily_end, is_treasure_start,
    is_treasure_end, is_raid_start, is_raid_end, is_clan_war_start, is_clan_war_end)

}
