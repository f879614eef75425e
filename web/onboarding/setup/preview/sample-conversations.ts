/*
 * Holds one scripted chat for each onboarding intent, as plain data for a player to go through in
 * order. Two small factories build the messages, so entries differ only in who speaks and what is
 * said. Typing the table as a Record over the intents makes the compiler demand a script whenever
 * an intent is added, and its readonly lists keep callers from editing the shared arrays.
 */
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import type { PreviewMessage } from "./conversation-player";

/**
 * The declared return type keeps `author` and `type` literal; without it they would widen to
 * string and no longer fit the table below.
 */
const customer = (text: string): PreviewMessage => ({ type: "text", author: "customer", text });
const aiAgent = (text: string): PreviewMessage => ({ type: "text", author: "ai-agent", text });

/** What the widget preview plays, by what the owner wants to reach first. */
export const SAMPLE_CONVERSATIONS: Record<OnboardingIntent, readonly PreviewMessage[]> = {
  sales: [
    aiAgent("Hi! 👋 Looking for something special?"),
    customer("A gift for a friend who has just moved."),
    aiAgent("How nice! Something for the kitchen or for the living room?"),
    customer("The living room, up to $50."),
    aiAgent("Then I'd take the ceramic vase for $39. It can be there on Friday. Shall I add it to your cart?"),
  ],
  support: [
    aiAgent("Hi! 👋 How can I help?"),
    customer("My order arrived in the wrong size."),
    aiAgent("Sorry about that! You can exchange it for free within 30 days."),
    customer("What do I have to do?"),
    aiAgent("Just send it back with the label from your parcel. The right size ships as soon as we've got it."),
  ],
  leads: [
    aiAgent("Hi! 👋 What brings you here today?"),
    customer("Do you work with small teams, too?"),
    aiAgent("We do! Most of our customers have fewer than 20 people. How large is your team?"),
    customer("We're eight."),
    aiAgent("A colleague can show you how it works for eight. What's the best email address to reach you?"),
  ],
};
