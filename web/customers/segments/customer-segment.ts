/*
 * Defines the entries of the customers navigation and how they map to URLs. Each entry has a
 * `type`, which tells the three kinds apart in the `CustomerSegment` union and picks the base
 * path, and an `id`, which becomes the end of the path. The ids are therefore part of the app's
 * URLs, and changing one changes where existing links lead.
 */
import { AppPaths } from "@/foundation/paths/location-paths";
import type { IconComponent } from "@/icons/icon-component";
import type { CustomerFilterGroup } from "@/services/customer-data/merged-customers.types";
import type { SegmentType } from "@/services/customer-data/segments.types";
import type { TrafficActivity } from "./traffic-activity";

/**
 * The constant and the type share a name, so one import gives both the values and the union of
 * them.
 */
export const CustomerSegmentKind = { RealTime: "real-time", Contact: "contact", Campaign: "campaign" } as const;
export type CustomerSegmentKind = (typeof CustomerSegmentKind)[keyof typeof CustomerSegmentKind];

/**
 * "all" is an id in each of the three kinds, so an id identifies a segment only together with its
 * `type`.
 */
export const RealTimeSegmentId = {
  All: "all",
  Chatting: "chatting",
  Supervised: "supervised",
  Queued: "queued",
  WaitingForReply: "waiting-for-reply",
  Invited: "invited",
  Browsing: "browsing",
} as const;
export type RealTimeSegmentId = (typeof RealTimeSegmentId)[keyof typeof RealTimeSegmentId];

/**
 * Covers just the built-in contact segments. Custom ones use their number as a string, which is
 * why `ContactSegment` has a plain string for its id.
 */
export const ContactSegmentId = {
  All: "all",
  Leads: "leads",
  QualifiedLeads: "qualified-leads",
  Last30Days: "last-30d",
  Vip: "vip",
} as const;
export type ContactSegmentId = (typeof ContactSegmentId)[keyof typeof ContactSegmentId];

export const CampaignSegmentId = {
  All: "all",
  Ongoing: "ongoing",
  Scheduled: "scheduled",
  Inactive: "inactive",
  Smart: "smart",
  Custom: "custom",
} as const;
export type CampaignSegmentId = (typeof CampaignSegmentId)[keyof typeof CampaignSegmentId];

/**
 * What the navigation shows, the same for all three kinds.
 */
interface NavigationEntry {
  label: string;
  icon: IconComponent;
}

export interface RealTimeSegment extends NavigationEntry {
  type: typeof CustomerSegmentKind.RealTime;
  id: RealTimeSegmentId;
  /**
   * Matches on a visitor's activity, unlike the filter groups of contact segments, so the two
   * kinds of `filters` can't be swapped.
   */
  filters?: { activity: { operator: "is" | "is_not"; values: TrafficActivity[] } };
  metadata?: { showNewTag?: boolean };
  tooltip?: string;
}

export interface ContactSegment extends NavigationEntry {
  type: typeof CustomerSegmentKind.Contact;
  /** A `ContactSegmentId`, or the `segment_id` of a custom segment. */
  id: string;
  /** Only for a segment that the service stores. */
  segmentType?: SegmentType;
  /** Missing while the service doesn't have the segment yet. */
  segmentId?: number;
  /** Only for a segment that is a plain filter. */
  filters?: CustomerFilterGroup[];
}

export interface CampaignSegment extends NavigationEntry {
  type: typeof CustomerSegmentKind.Campaign;
  id: CampaignSegmentId;
}

/** An entry of the customers section's navigation. */
export type CustomerSegment = RealTimeSegment | ContactSegment | CampaignSegment;

/**
 * The `Record` type makes the compiler ask for a path when a kind is added.
 */
export const SEGMENT_BASE_PATHS: Record<CustomerSegmentKind, string> = {
  [CustomerSegmentKind.RealTime]: AppPaths.customers.traffic,
  [CustomerSegmentKind.Contact]: AppPaths.customers.contacts,
  [CustomerSegmentKind.Campaign]: AppPaths.customers.campaigns,
};

/**
 * A contact segment with the id "vip" gives the contacts path followed by "/vip", and a custom
 * segment 42 gives the same path followed by "/42".
 */
export const getSegmentPath = ({ type, id }: CustomerSegment): string => `${SEGMENT_BASE_PATHS[type]}/${id}`;
