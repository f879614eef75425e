/*
 * Shares through React context the callbacks that open the create dialogs and the flags for the
 * two team kinds; without a provider, both flags are false and the callbacks do nothing.
 */
import { createContext, useContext } from "react";
import { noop } from "@/foundation/async/noop";

export interface CreateTeamActions {
  canCreateChattingTeam: boolean;
  canCreateTicketingTeam: boolean;
  openCreateChattingTeam: () => void;
  openCreateTicketingTeam: () => void;
  openCreateAiAgent: () => void;
}

/** The section's layout provides it, and renders the modals that these actions open. */
export const CreateTeamActionsProvider = createContext<CreateTeamActions>({
  canCreateChattingTeam: false,
  canCreateTicketingTeam: false,
  openCreateChattingTeam: noop,
  openCreateTicketingTeam: noop,
  openCreateAiAgent: noop,
});

export const useCreateTeamActions = () => useContext(CreateTeamActionsProvider);
