/*
 * Maps each ticket folder to the bulk actions that suit it, and works out what a selection
 * spanning several folders has in common. Two actions count as the same when their `targetSilo`
 * matches, so labels and icons play no part in the comparison. An action without a `targetSilo`
 * matches only another one without it.
 */
import { uniq } from "es-toolkit";
import type { IconComponent } from "@/icons/icon-component";
import { AlertSpam } from "@/icons/lib/AlertSpam";
import { Archives } from "@/icons/lib/Archives";
import { Delete } from "@/icons/lib/Delete";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Undo } from "@/icons/lib/Undo";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";

export interface BulkQuickAction {
  label: string;
  icon: IconComponent;
  /** Absent for the action that deletes the tickets. */
  targetSilo?: TicketSilo;
  kind?: "warning";
  iconOnly?: boolean;
}

interface TicketBulkConfig {
  hasPickers: boolean;
  quickActions: BulkQuickAction[];
}

const ARCHIVE: BulkQuickAction = { label: "Move to Archive", icon: Archives, targetSilo: TicketSilo.Archive };
const SPAM: BulkQuickAction = { label: "Move to Spam", icon: AlertSpam, targetSilo: TicketSilo.Spam };
const TRASH: BulkQuickAction = { label: "Move to Trash", icon: Delete, targetSilo: TicketSilo.Trash, kind: "warning" };
const DELETE: BulkQuickAction = { label: "Delete forever", icon: Delete, kind: "warning" };

const bringBack = (label: string, icon: IconComponent) => ({ label, icon, targetSilo: TicketSilo.Tickets });

const CONFIGS: Record<TicketSilo, TicketBulkConfig> = {
  [TicketSilo.Tickets]: {
    hasPickers: true,
    quickActions: [ARCHIVE, SPAM, TRASH].map((action) => ({ ...action, iconOnly: true })),
  },
  [TicketSilo.Archive]: { hasPickers: false, quickActions: [bringBack("Unarchive", Undo), SPAM, TRASH] },
  [TicketSilo.Spam]: { hasPickers: false, quickActions: [bringBack("Not spam", ThumbUp), DELETE] },
  [TicketSilo.Trash]: { hasPickers: false, quickActions: [bringBack("Restore", Undo), SPAM, DELETE] },
};

/** What can be done with tickets of these folders, only if it suits each of them. */
export function getTicketBulkConfig(silos: TicketSilo[]): TicketBulkConfig {
  // Duplicates go first, so each folder is compared once, and an empty list falls back to the
  // Tickets entry. For Archive and Spam together, Archive's actions are checked against Spam's:
  // the way back to Tickets stays, labelled "Unarchive" because Archive came first, while `SPAM`
  // and `TRASH` drop out.
  const [first = CONFIGS[TicketSilo.Tickets], ...others] = uniq(silos).map((silo) => CONFIGS[silo]);
  return {
    hasPickers: [first, ...others].every(({ hasPickers }) => hasPickers),
    quickActions: first.quickActions.filter(({ targetSilo }) =>
      others.every(({ quickActions }) => quickActions.some((action) => action.targetSilo === targetSilo)),
    ),
  };
}
