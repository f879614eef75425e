import { useMediaQuery } from "@/foundation/react/use-media-query";

const PINNED = ["teammate"];

/** A table's pinned columns. In a narrow window the teammate's column scrolls too, or it would cover all the figures. */
export const usePinnedTeammate = () => (useMediaQuery("(width <= 600px)") ? undefined : PINNED);
