/*
 * Replaces emoticons and shortcodes in a string by emoji. One table feeds both the map from
 * spelling to emoji and the pattern that finds the spellings, so a new row needs no other change.
 * For example, "Hi :)" gives the text "Hi 🙂" and the name "slightly_smiling_face".
 */
import { escapeRegExp } from "es-toolkit";
import type { EmojiItem } from "../../emoji/emoji.types";

/** Everything else is a pick from the ":" menu away. */
const SPELLINGS: [emoji: string, name: string, ...spellings: string[]][] = [
  ["🙂", "slightly_smiling_face", ":)", ":-)"],
  ["😄", "grinning_face_with_smiling_eyes", ":D", ":-D", ":smile:"],
  ["😉", "winking_face", ";)", ";-)", ":wink:"],
  ["🙁", "slightly_frowning_face", ":(", ":-("],
  ["😢", "crying_face", ":'(", ":cry:"],
  ["😛", "face_with_tongue", ":P", ":-P"],
  ["😮", "face_with_open_mouth", ":O", ":-O"],
  ["😊", "smiling_face_with_smiling_eyes", ":blush:"],
  ["😀", "grinning_face", ":grinning:"],
  ["😂", "face_with_tears_of_joy", ":joy:"],
  ["😍", "smiling_face_with_heart-eyes", ":heart_eyes:"],
  ["😅", "grinning_face_with_sweat", ":sweat_smile:"],
  ["🤔", "thinking_face", ":thinking:"],
  ["❤️", "red_heart", ":heart:"],
  ["👍", "thumbs_up", ":+1:", ":thumbsup:"],
  ["👎", "thumbs_down", ":-1:", ":thumbsdown:"],
  ["👋", "waving_hand", ":wave:"],
  ["👌", "OK_hand", ":ok_hand:"],
  ["👏", "clapping_hands", ":clap:"],
  ["🙏", "folded_hands", ":pray:"],
  ["🎉", "party_popper", ":tada:"],
  ["🔥", "fire"],
  ["⭐", "star"],
  ["✅", "check_mark_button", ":white_check_mark:"],
  ["⚠️", "warning"],
];

/**
 * Each name is a spelling too, so "fire", which lists no others, is found as ":fire:". Case
 * matters: ":D" is known and ":d" isn't.
 */
const KNOWN = new Map(
  SPELLINGS.flatMap(([emoji, name, ...spellings]) =>
    [`:${name}:`, ...spellings].map((spelling): [string, EmojiItem] => [spelling, { emoji, name }]),
  ),
);

/** Whole words only: "10:30:" and "(see below:)" are text. */
const PATTERN = new RegExp(`(?<=^|\\s)(?:${[...KNOWN.keys()].map(escapeRegExp).join("|")})(?=$|[\\s.,!?])`, "g");

/** Replaces emoticons and shortcodes by emoji, and names those it has inserted. */
export function convertEmoji(source: string): { text: string; names: string[] } {
  // One name for each replacement, in text order and with repeats: ":) :)" gives the same name
  // twice.
  const names: string[] = [];
  const text = source.replace(PATTERN, (spelling) => {
    // The pattern is built from the map's own keys, so each match has an entry; the fallbacks only
    // satisfy the types.
    const item = KNOWN.get(spelling);
    if (item) names.push(item.name);
    return item?.emoji ?? spelling;
  });
  return { text, names };
}
