/*
 * Builds the fixed segments that customers and campaigns can be viewed by. Two small factories
 * stamp the kind on each entry, so the lists below state only what differs. The real-time list is
 * one constant, while the campaign list is picked from two constants by a flag.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Calendar } from "@/icons/lib/Calendar";
import { Chats } from "@/icons/lib/Chats";
import { Click } from "@/icons/lib/Click";
import { Edit } from "@/icons/lib/Edit";
import { HandWave } from "@/icons/lib/HandWave";
import { Hourglass } from "@/icons/lib/Hourglass";
import { List } from "@/icons/lib/List";
import { PlayCircle } from "@/icons/lib/PlayCircle";
import { PlayerPauseFilled } from "@/icons/lib/PlayerPauseFilled";
import { Reply } from "@/icons/lib/Reply";
import { Sparkles } from "@/icons/lib/Sparkles";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { World } from "@/icons/lib/World";
import {
  type CampaignSegment,
  CampaignSegmentId,
  CustomerSegmentKind,
  type RealTimeSegment,
  RealTimeSegmentId,
} from "./customer-segment";
import { TrafficActivity } from "./traffic-activity";

/**
 * Partial, because the other segments go without a tooltip: the lookup by id then gives undefined.
 */
const TOOLTIPS: Partial<Record<RealTimeSegmentId, string>> = {
  supervised: "Customers whose chat you are supervising.",
  queued: "Customers who are waiting for an agent to become free.",
  invited: "Visitors who are being shown a campaign.",
};

/**
 * Without an activity the `&&` leaves `filters` undefined, which is how "All customers" stays
 * unrestricted. With TrafficActivity.Queued it becomes an "is" filter with the single value
 * "queued".
 */
const realTime = (
  id: RealTimeSegmentId,
  label: string,
  icon: IconComponent,
  activity?: TrafficActivity,
): RealTimeSegment => ({
  type: CustomerSegmentKind.RealTime,
  id,
  label,
  icon,
  tooltip: TOOLTIPS[id],
  filters: activity && { activity: { operator: "is", values: [activity] } },
});

/**
 * LeftWebsite has no segment here. Order matters: findActiveSegment falls back to the first
 * real-time entry it is given.
 */
export const REAL_TIME_SEGMENTS: RealTimeSegment[] = [
  realTime(RealTimeSegmentId.All, "All customers", World),
  realTime(RealTimeSegmentId.Chatting, "Chatting", Chats, TrafficActivity.Chatting),
  realTime(RealTimeSegmentId.Supervised, "Supervised", VisibilityOn, TrafficActivity.Supervised),
  realTime(RealTimeSegmentId.Queued, "Queued", Hourglass, TrafficActivity.Queued),
  realTime(RealTimeSegmentId.WaitingForReply, "Waiting for reply", Reply, TrafficActivity.WaitingForReply),
  realTime(RealTimeSegmentId.Invited, "Invited", HandWave, TrafficActivity.Invited),
  realTime(RealTimeSegmentId.Browsing, "Browsing", Click, TrafficActivity.Browsing),
];

const campaign = (id: CampaignSegmentId, label: string, icon: IconComponent): CampaignSegment => ({
  type: CustomerSegmentKind.Campaign,
  id,
  label,
  icon,
});

/**
 * All belongs to this list only. It is the default that findActiveSegment picks when Custom is
 * absent.
 */
const CAMPAIGNS_BY_STATUS = [
  campaign(CampaignSegmentId.All, "All campaigns", List),
  campaign(CampaignSegmentId.Ongoing, "Ongoing", PlayCircle),
  campaign(CampaignSegmentId.Scheduled, "Scheduled", Calendar),
  campaign(CampaignSegmentId.Inactive, "Inactive", PlayerPauseFilled),
];

const CAMPAIGNS_BY_KIND = [
  campaign(CampaignSegmentId.Smart, "Smart", Sparkles),
  campaign(CampaignSegmentId.Custom, "Custom", Edit),
];

/**
 * Returns one of the two shared arrays, not a copy, so the reference is stable between calls and
 * changing the result would change it for every caller.
 */
export const getCampaignSegments = (hasSmartCampaigns: boolean): CampaignSegment[] =>
  hasSmartCampaigns ? CAMPAIGNS_BY_KIND : CAMPAIGNS_BY_STATUS;
