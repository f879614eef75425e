/* Large: import this only from modules that load on first use. */

import { sortBy, uniqBy } from "es-toolkit";
import Fuse from "fuse.js";
import groups from "unicode-emoji-json/data-by-group.json";
import { memoize } from "@/foundation/async/data";
import type { EmojiItem } from "./emoji.types";

/** Newer emoji are empty boxes on many customers' devices. */
const NEWEST_VERSION = 14;
const FREQUENT_COUNT = 24;
const SEARCH_LIMIT = 96;

const GROUPS = new Map(
  groups.map(({ slug, emojis }) => [
    slug,
    emojis
      .filter((item) => Number(item.emoji_version) <= NEWEST_VERSION)
      .map(({ emoji, name }): EmojiItem => ({ emoji, name: name.replace(/[\s:,]+/g, "_") })),
  ]),
);
const ALL = [...GROUPS.values()].flat();
const BY_NAME = new Map(ALL.map((item) => [item.name.toLowerCase(), item]));

const DEFAULT_NAMES = [
  "smiling_face_with_smiling_eyes",
  "grinning_face",
  "grinning_face_with_smiling_eyes",
  "grinning_face_with_big_eyes",
  "slightly_smiling_face",
  "winking_face",
  "thumbs_up",
  "folded_hands",
  "face_blowing_a_kiss",
  "smiling_face_with_hearts",
  "smiling_face_with_heart-eyes",
  "grinning_face_with_sweat",
  "beaming_face_with_smiling_eyes",
  "smiling_face_with_halo",
  "face_with_tears_of_joy",
  "pensive_face",
  "grinning_squinting_face",
  "waving_hand",
  "OK_hand",
];

export const getEmojiGroups = (...slugs: string[]): EmojiItem[] => slugs.flatMap((slug) => GROUPS.get(slug) ?? []);

const findEmoji = (name: string): EmojiItem | undefined => BY_NAME.get(name.toLowerCase());

/** The emoji used most, filled up with common ones. */
export function getFrequentlyUsedEmoji(uses: Record<string, number>): EmojiItem[] {
  const used = sortBy(Object.entries(uses), [([, count]) => -count]).map(([name]) => name);
  const items = [...used, ...DEFAULT_NAMES].flatMap((name) => findEmoji(name) ?? []);
  return uniqBy(items, (item) => item.name).slice(0, FREQUENT_COUNT);
}

const getIndex = memoize(() => new Fuse(ALL, { keys: ["name"], threshold: 0.25, ignoreLocation: true }));

/** Names with a word that starts with the query come first, common emoji before rare ones; then near misses. */
export function searchEmoji(query: string): EmojiItem[] {
  const pattern = query.trim().toLowerCase().replace(/\s+/g, "_");
  if (!pattern) return [];
  // Most faces are "smiling", and only a cat has a "smile".
  const starts = [`_${pattern}`, `_${pattern.replace(/e$/, "")}ing`];
  const byWordStart = sortBy(
    ALL.filter(({ name }) => starts.some((start) => `_${name.toLowerCase()}`.includes(start))),
    [({ name }) => Number(name !== pattern), ({ name }) => Number(!DEFAULT_NAMES.includes(name))],
  );
  const nearMisses = byWordStart.length < SEARCH_LIMIT ? getIndex().search(pattern, { limit: SEARCH_LIMIT }) : [];
  return [...new Set([...byWordStart, ...nearMisses.map(({ item }) => item)])].slice(0, SEARCH_LIMIT);
}
