/*
 * Works out which navigation entry the current URL belongs to and shares it through a context.
 * `useActiveSegment` matches the path against the real-time, contact and campaign segments, and
 * the provider calls it once for everything below it. The result follows the URL, the loaded
 * contact segments and the campaigns flag.
 */
import { createContext, type ReactNode, useContext, useMemo } from "react";
import { useLocation } from "react-router";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useContactSegments } from "./contact-segments";
import type { CampaignSegment, CustomerSegment } from "./customer-segment";
import { findActiveSegment } from "./find-active-segment";
import { getCampaignSegments, REAL_TIME_SEGMENTS } from "./predefined-segments";

export const useCampaignSegments = (): CampaignSegment[] =>
  getCampaignSegments(useEnvironmentFlag(EnvironmentFlag.SmartAndManualCampaigns));

export function useActiveSegment(): CustomerSegment {
  const { segments: contactSegments } = useContactSegments();
  const campaignSegments = useCampaignSegments();
  // A custom contact segment joins the list only once the definitions have loaded. Until then its
  // URL is matched like that of an unknown id.
  return findActiveSegment([...REAL_TIME_SEGMENTS, ...contactSegments, ...campaignSegments], useLocation().pathname);
}

const ActiveSegmentContext = createContext<{ activeSegment: CustomerSegment } | null>(null);

export function ActiveSegmentProvider({ children }: { children: ReactNode }) {
  const activeSegment = useActiveSegment();
  // Keeps the same object while the segment is the same, so a rerender of the provider alone
  // doesn't rerender the context's readers.
  const value = useMemo(() => ({ activeSegment }), [activeSegment]);
  return <ActiveSegmentContext value={value}>{children}</ActiveSegmentContext>;
}

export function useActiveSegmentContext(): { activeSegment: CustomerSegment } {
  const context = useContext(ActiveSegmentContext);
  // The null default tells a missing provider apart from a real value.
  if (!context) throw new Error("useActiveSegmentContext must be used within an ActiveSegmentProvider");
  return context;
}
