/*
 * Holds the fixed names and icons of the filter conditions, along with texts for ratings,
 * assignment, attachments and untagged tickets. These are plain constants without logic.
 * `ticketConditions` carries the same names and icons in its own entries, so a renamed condition
 * needs both places edited to keep them alike.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Attachment } from "@/icons/lib/Attachment";
import { Calendar } from "@/icons/lib/Calendar";
import { Channels } from "@/icons/lib/Channels";
import { Contact } from "@/icons/lib/Contact";
import { EmailAt } from "@/icons/lib/EmailAt";
import { Gauge } from "@/icons/lib/Gauge";
import { Language } from "@/icons/lib/Language";
import { Messages } from "@/icons/lib/Messages";
import { People } from "@/icons/lib/People";
import { Person } from "@/icons/lib/Person";
import { ProgressCheck } from "@/icons/lib/ProgressCheck";
import { Tag } from "@/icons/lib/Tag";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Time } from "@/icons/lib/Time";
import { UserAssign } from "@/icons/lib/UserAssign";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { Warning } from "@/icons/lib/Warning";
import { TicketRateFilter } from "@/services/fernholt/fernholt-api.types";
import { TicketFilterId } from "./ticket-filter-keys";

/**
 * The `Record` type demands an entry for each ID, so a condition added to `TicketFilterId` doesn't
 * compile until it has a name and an icon here.
 */
export const ticketFilterLooks: Record<TicketFilterId, { name: string; icon: IconComponent }> = {
  [TicketFilterId.Undelivered]: { name: "Undelivered", icon: Warning },
  [TicketFilterId.RequesterEmail]: { name: "Requester email", icon: EmailAt },
  [TicketFilterId.CustomerId]: { name: "Customer", icon: Contact },
  [TicketFilterId.Status]: { name: "Status", icon: ProgressCheck },
  [TicketFilterId.Priority]: { name: "Priority", icon: Gauge },
  [TicketFilterId.Team]: { name: "Team", icon: People },
  [TicketFilterId.Teammate]: { name: "Teammate", icon: Person },
  [TicketFilterId.Assignment]: { name: "Assignment", icon: UserAssign },
  [TicketFilterId.Tag]: { name: "Tag", icon: Tag },
  [TicketFilterId.Followers]: { name: "Followers", icon: VisibilityOn },
  [TicketFilterId.Source]: { name: "Source", icon: Channels },
  [TicketFilterId.Language]: { name: "Language", icon: Language },
  [TicketFilterId.Rating]: { name: "Rating", icon: ThumbUp },
  [TicketFilterId.Attachments]: { name: "Attachments", icon: Attachment },
  [TicketFilterId.CreationDate]: { name: "Creation date", icon: Calendar },
  [TicketFilterId.LastActivity]: { name: "Last activity", icon: Time },
  [TicketFilterId.LastMessage]: { name: "Last message", icon: Messages },
};

/**
 * Keyed by the rating value itself, so an entry of the `rate` filter can index it directly. A new
 * enum member needs a label before this compiles.
 */
export const rateFilterLabels: Record<TicketRateFilter, string> = {
  [TicketRateFilter.Rated]: "Rated",
  [TicketRateFilter.NotRated]: "Not rated",
  [TicketRateFilter.RatedGood]: "Rated good",
  [TicketRateFilter.RatedNeutral]: "Rated neutral",
  [TicketRateFilter.RatedBad]: "Rated bad",
};

/**
 * The property names are the texts `true` and `false`, so TypeScript wants a boolean turned into a
 * string first: `${false}` selects `Unassigned`.
 */
export const assignmentLabels = { true: "Assigned", false: "Unassigned" };
export const attachmentLabels = { true: "Has attachments", false: "Has no attachments" };
export const NOT_TAGGED_LABEL = "Not tagged";
