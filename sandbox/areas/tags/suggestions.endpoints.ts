/*
 * Predicts which of the workspace's tags suit a message, by looking for the tag's name or related
 * words in its text.
 */
import { z } from "zod";
import { wire } from "../../core/endpoint";
import { ruxoApi } from "../../services/ruxo";

/** Words that suggest a tag, besides its own name. */
const RELATED_WORDS = new Map([
  ["damaged", ["broken", "cracked", "dented", "pieces"]],
  ["refund", ["money back", "replacement"]],
  ["delivery", ["ship", "parcel", "arrive", "tracking"]],
  ["business", ["café", "office", "wholesale"]],
  ["care", ["leaves", "water", "repot"]],
  ["complaint", ["disappointed", "unhappy", "broken"]],
]);

export const endpoints = [
  ruxoApi.post("/nlp-gateway/v3/autotags/predict", {
    body: z.object({ thread_id: z.string(), message: z.string() }),
    response: wire<{ predictions: string[] }>(),
    handle({ workspace, body }) {
      const text = body.message.toLowerCase();
      // Words match anywhere in the text, even inside others: "My pot arrived in pieces" fits
      // "damaged" by "pieces" and "delivery" by "arrive". Related words are looked up by the exact
      // tag name, so a tag written "Refund" would match by its name alone.
      const fits = (tag: string) =>
        [tag.toLowerCase(), ...(RELATED_WORDS.get(tag) ?? [])].some((word) => text.includes(word));
      return { predictions: workspace.tags.map(({ name }) => name).filter(fits) };
    },
  }),
];
