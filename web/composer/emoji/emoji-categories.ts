/*
 * Defines the tabs of the emoji panel and fills each with its emoji as the module loads. A tab may
 * join several groups of the emoji data, as "Smileys & People" does. Importing this list therefore
 * loads the whole data set too.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Ball } from "@/icons/lib/Ball";
import { Emoji } from "@/icons/lib/Emoji";
import { Flag } from "@/icons/lib/Flag";
import { Food } from "@/icons/lib/Food";
import { Objects } from "@/icons/lib/Objects";
import { Paw } from "@/icons/lib/Paw";
import { Place } from "@/icons/lib/Place";
import { Search } from "@/icons/lib/Search";
import { TipsAndUpdates } from "@/icons/lib/TipsAndUpdates";
import { type EmojiItem, EmojiPickerTab } from "./emoji.types";
import { getEmojiGroups } from "./emoji-data";

/**
 * The tab identifies a category: the panel filters by it and uses it as a key, so it must be
 * unique.
 */
export interface EmojiCategory {
  tab: EmojiPickerTab;
  name: string;
  icon: IconComponent;
  /**
   * Empty for Search, whose content depends on the query.
   */
  items: EmojiItem[];
}

/**
 * Search and Objects are left out because icons with these names are imported above.
 */
const { Smile, Animals, Foods, Activities, Travels, Symbols, Flags } = EmojiPickerTab;

/** In tab order. */
export const EMOJI_CATEGORIES: EmojiCategory[] = [
  { tab: EmojiPickerTab.Search, name: "Search", icon: Search, items: [] },
  { tab: Smile, name: "Smileys & People", icon: Emoji, items: getEmojiGroups("smileys_emotion", "people_body") },
  { tab: Animals, name: "Animals & Nature", icon: Paw, items: getEmojiGroups("animals_nature") },
  { tab: Foods, name: "Food & Drink", icon: Food, items: getEmojiGroups("food_drink") },
  { tab: Activities, name: "Activities", icon: Ball, items: getEmojiGroups("activities") },
  { tab: EmojiPickerTab.Objects, name: "Objects", icon: TipsAndUpdates, items: getEmojiGroups("objects") },
  { tab: Travels, name: "Travel & Places", icon: Place, items: getEmojiGroups("travel_places") },
  { tab: Symbols, name: "Symbols", icon: Objects, items: getEmojiGroups("symbols") },
  { tab: Flags, name: "Flags", icon: Flag, items: getEmojiGroups("flags") },
];
