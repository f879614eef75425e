/*
 * Holds the scripts of four skill scenes and a component that plays each. A script is a flat list
 * in playing order, in which `typedMessage` is spread because it yields two elements. `SkillScene`
 * walks the list by durations and in the end keeps just the elements marked as outcomes, so each
 * script has one finished outcome to leave behind. The lists are built once, outside the
 * components: a new array on a render would restart the timer of the current step.
 */
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Contact } from "@/icons/lib/Contact";
import { Tickets } from "@/icons/lib/Tickets";
import { Transfer } from "@/icons/lib/Transfer";
import { ConversationOutcome } from "./ConversationOutcome";
import { aiMessage, typedMessage } from "./chat-elements";
import { type SceneElement, SkillScene } from "./SkillScene";

/**
 * Milliseconds an outcome holds the scene before the next element follows.
 */
const OUTCOME_TIME = 1600;
/**
 * Shared by the customer's message and the saved details, so that both show the same data.
 */
const CUSTOMER = { name: "Olivia Reed", email: "olivia.reed@example.com" };
const TEAMMATE = { firstName: "Maya", name: "Maya Lindqvist" };

/**
 * A loading outcome is transient and not final: the next element replaces it, and it is gone when
 * the scene ends. One without `isLoading` stays in the chat and is what remains.
 */
const outcome = (props: Parameters<typeof ConversationOutcome>[0]): SceneElement => ({
  content: <ConversationOutcome {...props} />,
  duration: OUTCOME_TIME,
  isTransient: props.isLoading,
  isOutcome: !props.isLoading,
});

const WELCOME_MESSAGE = [
  aiMessage("Hello! I'm your AI assistant. How can I help you today?"),
  outcome({ title: "Welcome message sent", icon: CheckCircle }),
  ...typedMessage("customer", "Hi! I'm looking for a new pair of headphones. Could you help me choose?"),
];

const CUSTOMER_DETAILS = [
  aiMessage("Hi! Before we get started, could I have your name and email address?"),
  ...typedMessage("customer", `Sure! I'm ${CUSTOMER.name}, ${CUSTOMER.email}`),
  outcome({ title: "Customer details saved", details: [CUSTOMER.name, CUSTOMER.email], icon: Contact }),
];

/**
 * Plays as seven elements, 0 to 6. The spinner at 3 shows only during step 3, and the finished
 * transfer takes its place at 4. The teammate then types at 5 and writes at 6, yet the end of the
 * scene shows element 4 alone.
 */
const TRANSFER = [
  ...typedMessage("customer", "Could you send me a new return shipping label? I lost the original."),
  aiMessage(
    `I can't create return labels myself, but ${TEAMMATE.firstName} from our team can help. I'm connecting you with her now.`,
  ),
  outcome({ title: `Transferring to ${TEAMMATE.name}…`, isLoading: true }),
  outcome({ title: `Transferred to ${TEAMMATE.name}`, icon: Transfer }),
  ...typedMessage("teammate", `Hi, it's ${TEAMMATE.firstName}! I'll get you a new return shipping label.`),
];

/**
 * The closing AI message follows the outcome, but the end of the scene still shows just the
 * created ticket.
 */
const TICKETS = [
  ...typedMessage(
    "customer",
    "I'd like to place a custom order for more than 50 units. Can someone help me with that?",
  ),
  aiMessage("Absolutely — I’ll create a ticket so our team can help with your custom order."),
  outcome({ title: "Ticket created", details: ["Custom order · 50+ units"], icon: Tickets }),
  aiMessage("You’re all set. Our team will be in touch shortly."),
];

export const WelcomeMessageScene = () => <SkillScene tone="warning" elements={WELCOME_MESSAGE} />;
export const CollectCustomerDetailsScene = () => <SkillScene tone="purple" elements={CUSTOMER_DETAILS} />;
export const TransferToHumanScene = () => <SkillScene tone="info" elements={TRANSFER} />;
export const ManageTicketsScene = () => <SkillScene tone="positive" elements={TICKETS} />;
