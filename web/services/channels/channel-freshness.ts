import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";

/** No push reports a change of a messaging channel, so its data is fetched again once it has aged. */
export const CHANNEL_FRESHNESS = { staleTime: MS_PER_MINUTE };
