/*
 * Gives each archive filter the name and the icon it is shown with, in one constant table keyed by
 * filter. From the filter code it imports only a type, so using it pulls in none of the logic for
 * reading or sending filters.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Calendar } from "@/icons/lib/Calendar";
import { Channels } from "@/icons/lib/Channels";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { EmailAt } from "@/icons/lib/EmailAt";
import { People } from "@/icons/lib/People";
import { Person } from "@/icons/lib/Person";
import { Reply } from "@/icons/lib/Reply";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Tag } from "@/icons/lib/Tag";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Time } from "@/icons/lib/Time";
import { World } from "@/icons/lib/World";
import type { ArchiveFilterKey } from "./archive-filters";

/**
 * A new filter key doesn't compile until it has an entry here. Look entries up by key, because
 * names and icons repeat: `customerId` and `childCustomerId` look the same, and `dateTimeRange`
 * shares its icon with `orderTiming`.
 */
export const archiveFilterLooks: Record<ArchiveFilterKey, { name: string; icon: IconComponent }> = {
  date: { name: "Date", icon: Calendar },
  dateTimeRange: { name: "Date and time", icon: Time },
  agent: { name: "Teammate", icon: Person },
  aiAgent: { name: "AI Agent", icon: AiAgent },
  group: { name: "Team", icon: People },
  tag: { name: "Tag", icon: Tag },
  rating: { name: "Rating", icon: ThumbUp },
  replyStatus: { name: "Reply status", icon: Reply },
  channel: { name: "Channel", icon: Channels },
  country: { name: "Country", icon: World },
  aiResolutionStatus: { name: "AI resolution", icon: CheckCircle },
  saleStatus: { name: "Sale", icon: ShoppingCart },
  orderTiming: { name: "Order timing", icon: Time },
  customerEmail: { name: "Customer email", icon: EmailAt },
  customerId: { name: "Customer ID", icon: Person },
  childCustomerId: { name: "Customer ID", icon: Person },
  campaign: { name: "Campaign", icon: TargetArrow },
};
