/*
 * Maps each ticket status and priority to its icon and colouring, so that components showing the
 * same value look alike. Both tables are plain lookups without a fallback.
 */
import type { PillKind } from "@/design-system/pill/Pill";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Circle } from "@/icons/lib/Circle";
import { CircleMinus } from "@/icons/lib/CircleMinus";
import { DoubleArrowUp } from "@/icons/lib/DoubleArrowUp";
import { LockBlack } from "@/icons/lib/LockBlack";
import { PointFilled } from "@/icons/lib/PointFilled";
import { Time } from "@/icons/lib/Time";
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";

/**
 * The `Record` type makes the compiler reject the table when a status has no entry, which is why
 * callers can read it without a check.
 */
export const ticketStatusLooks: Record<TicketStatus, { kind: PillKind; icon: IconComponent }> = {
  [TicketStatus.Open]: { kind: "info", icon: Circle },
  [TicketStatus.Pending]: { kind: "warning", icon: Time },
  [TicketStatus.OnHold]: { kind: "on-hold", icon: CircleMinus },
  [TicketStatus.Solved]: { kind: "success", icon: CheckCircle },
  [TicketStatus.Closed]: { kind: "default", icon: LockBlack },
};

/**
 * Urgent and High share a colour, so only the icon tells them apart.
 */
export const ticketPriorityIcons: Record<TicketPriority, { icon: IconComponent; color: DesignToken }> = {
  [TicketPriority.Urgent]: { icon: DoubleArrowUp, color: DesignToken.ContentBasicNegative },
  [TicketPriority.High]: { icon: ArrowUpward, color: DesignToken.ContentBasicNegative },
  [TicketPriority.Medium]: { icon: PointFilled, color: DesignToken.ContentBasicDisabled },
  [TicketPriority.Low]: { icon: ArrowDownward, color: DesignToken.ContentBasicPositive },
};
