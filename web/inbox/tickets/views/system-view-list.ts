/*
 * Holds the names, icons and order of the built-in ticket views, along with the lists derived from
 * them for the navigation and for search. Labels live in one record that the other exports read,
 * so a renamed view changes everywhere at once. The All view is the exception: it's "All" in the
 * navigation, "All tickets" as a title and "Tickets" among the silos.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AlertSpam } from "@/icons/lib/AlertSpam";
import { Archives } from "@/icons/lib/Archives";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Circle } from "@/icons/lib/Circle";
import { CircleMinus } from "@/icons/lib/CircleMinus";
import { Delete } from "@/icons/lib/Delete";
import { LockBlack } from "@/icons/lib/LockBlack";
import { Person } from "@/icons/lib/Person";
import { Tickets } from "@/icons/lib/Tickets";
import { Time } from "@/icons/lib/Time";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import type { TicketView } from "@/services/fernholt/help-desk.types";
import { TicketViewType } from "@/services/fernholt/views/system-views";

/**
 * The `Record` type demands a label for each view type, so a new type doesn't compile until it's
 * named here.
 */
export const ticketViewLabels: Record<TicketViewType, string> = {
  [TicketViewType.All]: "All",
  [TicketViewType.Undelivered]: "Undelivered",
  [TicketViewType.Unassigned]: "Unassigned",
  [TicketViewType.MyOpen]: "My open",
  [TicketViewType.Open]: "Open",
  [TicketViewType.Pending]: "Pending",
  [TicketViewType.OnHold]: "On hold",
  [TicketViewType.Solved]: "Solved",
  [TicketViewType.Closed]: "Closed",
  [TicketViewType.Archive]: "Archive",
  [TicketViewType.Spam]: "Spam",
  [TicketViewType.Trash]: "Trash",
  [TicketViewType.Custom]: "View",
};

/**
 * A custom view's own name wins over the label. While its record is absent, the title falls back
 * to "View".
 */
export function getTicketViewTitle({ viewType, view }: { viewType: TicketViewType; view?: TicketView }): string {
  return view?.name ?? (viewType === TicketViewType.All ? "All tickets" : ticketViewLabels[viewType]);
}

interface SystemView {
  viewId: TicketViewType;
  icon: IconComponent;
  /**
   * Left out means no, for this flag and the next one.
   */
  shouldSubscribeToCounter?: boolean;
  withDivider?: boolean;
}

/**
 * The order matters twice: it's the order of the navigation, and it decides which views remain
 * when the list is folded. With a fold size of 4 those are All, Unassigned, My open and Open, and
 * the other seven are folded. Only the first six subscribe to a counter; from Solved on, views go
 * without.
 */
const SYSTEM_VIEWS: SystemView[] = [
  { viewId: TicketViewType.All, icon: Tickets, shouldSubscribeToCounter: true },
  { viewId: TicketViewType.Unassigned, icon: UserUnassign, shouldSubscribeToCounter: true },
  { viewId: TicketViewType.MyOpen, icon: Person, shouldSubscribeToCounter: true },
  { viewId: TicketViewType.Open, icon: Circle, shouldSubscribeToCounter: true },
  { viewId: TicketViewType.Pending, icon: Time, shouldSubscribeToCounter: true },
  { viewId: TicketViewType.OnHold, icon: CircleMinus, shouldSubscribeToCounter: true },
  { viewId: TicketViewType.Solved, icon: CheckCircle },
  { viewId: TicketViewType.Closed, icon: LockBlack, withDivider: true },
  { viewId: TicketViewType.Archive, icon: Archives },
  { viewId: TicketViewType.Spam, icon: AlertSpam },
  { viewId: TicketViewType.Trash, icon: Delete },
];

/** The system views in the order of the navigation. Undelivered is reached from the All list instead. */
export const systemTicketViews = SYSTEM_VIEWS.map((view) => ({ ...view, label: ticketViewLabels[view.viewId] }));

/** How many system views the navigation shows before it folds the rest. */
export const SYSTEM_VIEWS_FOLD_SIZE = 4;

/** One view for each silo; a search covers one of them at a time. */
export const siloViews = [
  { viewId: TicketViewType.All, label: "Tickets" },
  ...[TicketViewType.Archive, TicketViewType.Spam, TicketViewType.Trash].map((viewId) => ({
    viewId,
    label: ticketViewLabels[viewId],
  })),
];
