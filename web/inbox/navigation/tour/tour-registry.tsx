import type { Placement } from "@floating-ui/react";
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { TicketsIllustration } from "@/design-system/illustration/TicketsIllustration";
import type { TourKey } from "@/services/onboarding/onboarding.types";
import type { InboxSection } from "@/stores/inbox-sections-order";
import { type ProductTourId, ProductTourIds } from "@/stores/onboarding/product-tour";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import { getInboxSectionId } from "../InboxNavigationGroup";

export interface TourHandlers {
  handleNextStep: () => void;
  handleComplete: () => void;
  handleSkip: () => void;
}

export interface StepContent {
  header: string;
  text: string;
  /** An illustration, which follows the theme by itself. */
  image?: ReactNode;
}

export interface BubbleStepContent {
  headerMessage: string;
  message: string;
  cta?: (handlers: TourHandlers) => ReactNode;
}

export type TourStep = {
  /** The id of the element that the step points at. */
  id: string;
  placement: Placement;
} & (
  | { type: "step"; stepContent: StepContent; finishLabel?: string }
  | { type: "bubble"; bubbleStepContent: BubbleStepContent }
);

const card = (id: string, placement: Placement, stepContent: StepContent): TourStep => ({
  type: "step",
  id,
  placement,
  stepContent,
});

const sectionCard = (section: InboxSection, content: StepContent) =>
  card(getInboxSectionId(section), "right-start", content);

/** Every tour opens with a greeting, which "Restart tour" leaves out. */
const greeting = (headerMessage: string, message: string): TourStep => ({
  type: "bubble",
  id: getInboxSectionId("chats"),
  placement: "right-start",
  bubbleStepContent: {
    headerMessage,
    message,
    cta: ({ handleNextStep, handleSkip }) => (
      <>
        <Button kind="primary" onClick={handleNextStep}>
          Show me around
        </Button>
        <Button kind="secondary" onClick={handleSkip}>
          Not now
        </Button>
      </>
    ),
  },
});

export const tourRegistry: Record<ProductTourId, { key: TourKey; steps: TourStep[] }> = {
  [ProductTourIds.SampleChat]: {
    key: "sample_chat",
    steps: [
      greeting("Welcome to your inbox!", "This sample chat is a safe place to try things out."),
      card(TourTarget.ChatFeed, "left", {
        header: "Follow the conversation",
        text: "Messages, files and your team's notes show up here as they happen.",
        image: <ChatIllustration />,
      }),
      card(TourTarget.ReplySuggestions, "top-start", {
        header: "Answer in one click",
        text: "Canned responses that fit the customer's question are suggested above the message box.",
      }),
      card(TourTarget.ChatMessageBox, "top", {
        header: "Write your reply",
        text: "Reply to the customer, or switch to a note that only your team can see.",
      }),
      card(TourTarget.DetailsColumn, "left-start", {
        header: "Know who you're talking to",
        text: "Contact details, tags and everything else about the chat stay beside it.",
      }),
      {
        type: "bubble",
        id: TourTarget.ProfileMenu,
        placement: "right-end",
        bubbleStepContent: {
          headerMessage: "You're all set!",
          message: "Ready for real customers? You can pause chats in this menu at any time.",
          cta: ({ handleNextStep, handleComplete }) => (
            <>
              <Button kind="primary" onClick={handleNextStep}>
                Start accepting chats
              </Button>
              <Button kind="secondary" onClick={handleComplete}>
                Finish tour
              </Button>
            </>
          ),
        },
      },
    ],
  },
  [ProductTourIds.MigratedInbox]: {
    key: "migrated_inbox",
    steps: [
      greeting("Welcome to your new inbox!", "Chats, tickets and AI Agents now live in one place."),
      sectionCard("chats", {
        header: "Your chats",
        text: "Answer your own chats, pick from the queue or supervise a teammate.",
        image: <ChatIllustration />,
      }),
      sectionCard("tickets", {
        header: "Your tickets",
        text: "Emails and follow-ups wait here, sorted by status. Drag a group to put it first.",
        image: <TicketsIllustration />,
      }),
      sectionCard("ai-agents", {
        header: "Your AI Agents",
        text: "Watch their conversations live, and take over whenever you like.",
      }),
      card(TourTarget.ProfileMenu, "right-end", {
        header: "Your availability",
        text: "Pause chats, change the theme or log out from your profile menu.",
      }),
    ],
  },
};
