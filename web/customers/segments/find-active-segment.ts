/*
 * Tries three lookups in turn: a segment whose own path covers the URL, then a default for the
 * matching part of the section, then the first segment passed in.
 */
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import {
  CampaignSegmentId,
  type CustomerSegment,
  CustomerSegmentKind,
  getSegmentPath,
  SEGMENT_BASE_PATHS,
} from "./customer-segment";

/** The segment that a path points at, or else the default segment of the path's part of the section. */
export function findActiveSegment(segments: CustomerSegment[], url: string): CustomerSegment {
  // The lookahead needs a slash after the prefix: "/app/x" becomes "/x", while "/apple" and a bare
  // "/app" stay as they are.
  const path = url.replace(/^\/app(?=\/)/, "");
  function findDefault(): CustomerSegment | undefined {
    const kind = Object.values(CustomerSegmentKind).find((other) => isAtOrBelow(path, SEGMENT_BASE_PATHS[other]));
    const ofKind = segments.filter(({ type }) => type === (kind ?? CustomerSegmentKind.RealTime));
    // The list by kind holds Custom, which wins; the list by status has none, so All is taken.
    if (kind !== CustomerSegmentKind.Campaign) return ofKind[0];
    return (
      ofKind.find(({ id }) => id === CampaignSegmentId.Custom) ?? ofKind.find(({ id }) => id === CampaignSegmentId.All)
    );
  }
  const active = segments.find((segment) => isAtOrBelow(path, getSegmentPath(segment))) ?? findDefault() ?? segments[0];
  if (!active) throw new Error("No predefined segments found");
  return active;
}
