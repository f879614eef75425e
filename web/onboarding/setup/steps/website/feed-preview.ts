import type { SetupAnswers, ThemedAsset } from "../../flow/setup-flow.types";
import { getSetupAsset } from "../../preview/setup-asset";

interface FeedPreview {
  asset: ThemedAsset;
  pillText: string;
}

/** Where the customers' messages will arrive; undefined for an owner who gets to see the widget instead. */
export function getFeedPreview({
  intent = "sales",
  channels,
}: Pick<SetupAnswers, "intent" | "channels">): FeedPreview | undefined {
  if (channels?.email) return { asset: getSetupAsset("ticket-feed"), pillText: "Ticket feed preview" };
  if (channels?.quintaro) return undefined;
  return { asset: getSetupAsset(`chat-feed-${intent}`), pillText: "Chat feed preview" };
}
