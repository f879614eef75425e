import { createContext, type ReactNode } from "react";
import type { DetailPanelsArea } from "@/stores/detail-panels";

export type DetailsPanelSection = DetailPanelsArea;

export interface AutoExpansion {
  conversationKey?: string;
  /** What is true of the conversation now; absent until it has loaded. */
  activeTriggers?: string[];
  /** Counts every trigger as unseen when a conversation is first viewed. */
  opensOnFirstView?: boolean;
}

export interface DetailsPanelCard {
  /** Names the card in the stored order and open states, so it must never change. */
  id: string;
  /** Usually a `DraggableDetailsCard`. A card without content keeps its place in the order. */
  content: ReactNode;
  /** Whether it has content isn't known yet. The list waits for it, since the card would push the others away. */
  isPending?: boolean;
  defaultIsClosed?: boolean;
  autoExpansion?: AutoExpansion;
}

export interface DetailsCardState extends Pick<DetailsPanelCard, "defaultIsClosed" | "autoExpansion"> {
  isDragging?: boolean;
  /** The card is the copy that follows the pointer. */
  isOverlay?: boolean;
  draggableButton?: ReactNode;
  section?: DetailsPanelSection;
  /** The card's id. */
  panelId?: string;
}

export const DetailsCardContext = createContext<DetailsCardState>({});
