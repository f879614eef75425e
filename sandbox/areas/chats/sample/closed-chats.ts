/*
 * Holds finished conversations as plain data, with times in minutes before now, so that they keep
 * their age whenever the workspace is filled. Nothing is stored here: the lines are functions that
 * addScriptedChat calls once it knows the customer and the agent. Customers who came back have
 * several threads, written oldest first, because the last one becomes the chat's current thread. A
 * chat without an agentId, such as the offline message, lists only the customer as a participant;
 * its single line lets from and to be equal.
 */
import { Agent, Team } from "../../team/sample";
import { answers, asks, type ChatScript, fillsForm, happens, notes, sendsImage } from "./script";

const DAY = 60 * 24;

/**
 * The name is passed by hand because happens ignores the speakers it is called with. It has to
 * match the chat's agentId: a chat of Agent.Tom ends with "Tom Becker", and nothing checks that
 * the two agree. As the last line of a thread, the message falls exactly at the thread's to.
 */
const closedByAgent = (agent: string) => happens("manual_archived_agent", "%agent% closed the chat", { agent });
/**
 * Records who closed the chat, but doesn't close it: that follows from the state "closed" of the
 * script, which leaves the last thread inactive and its participants absent. The key customer has
 * to be spelt like the %customer% in the text, and the value like the name of the script's
 * customer. A chat with several threads can use it in each of them, as Yusuf Demir's does, since
 * each thread was closed on its own.
 */
const closedByCustomer = (customer: string) =>
  happens("manual_archived_customer", "%customer% closed the chat", { customer });

/** What the archive holds. */
export const CLOSED_CHATS: ChatScript[] = [
  {
    customer: {
      name: "Grace Bennett",
      email: "grace.bennett@example.com",
      city: "Leeds",
      visits: 4,
      orders: [{ daysAgo: 0.1, total: 64 }],
    },
    teamId: Team.Orders,
    agentId: Agent.Nora,
    state: "closed",
    threads: [
      {
        from: 60 * 5,
        to: 60 * 5 - 11,
        tags: ["return"],
        properties: { rating: { score: 1, comment: "Quick and friendly!" } },
        lines: [
          asks("How do I return a plant that doesn't fit my shelf?"),
          answers("You have 30 days. I've e-mailed you a label, just put the plant back into its box."),
          asks("Super, thank you."),
          happens("rating.chat_rated", "%customer% rated the chat %score%", {
            customer: "Grace Bennett",
            score: "good",
          }),
          closedByCustomer("Grace Bennett"),
        ],
      },
    ],
  },
  {
    customer: { name: "Paul Richter", email: "paul.richter@example.com", city: "Berlin", visits: 2 },
    teamId: Team.Orders,
    agentId: Agent.Tom,
    state: "closed",
    threads: [
      {
        from: DAY,
        to: DAY - 25,
        tags: ["delivery", "complaint"],
        properties: { rating: { score: 0, comment: "Still no parcel." } },
        lines: [
          asks("My parcel has been “on its way” for nine days."),
          answers("That's too long, I agree. The carrier has lost track of it, so I'll send a new one."),
          asks("I needed it last Saturday."),
          notes("Sent order #48010 again and gave him 20% off the next one."),
          happens("rating.chat_rated", "%customer% rated the chat %score%", { customer: "Paul Richter", score: "bad" }),
          closedByAgent("Tom Becker"),
        ],
      },
    ],
  },
  {
    customer: { name: "Elsa Nyström", email: "elsa.nystrom@example.com", city: "Stockholm", visits: 11 },
    teamId: Team.PlantCare,
    agentId: Agent.Mateo,
    state: "closed",
    threads: [
      {
        from: DAY * 2,
        to: DAY * 2 - 18,
        tags: ["care"],
        lines: [
          asks("Small flies live in my plant pots. Help!"),
          answers("Fungus gnats. Let the soil dry out and put yellow sticky traps between the plants."),
          sendsImage("new-plant.png", "agent"),
          asks("Thank you, Mateo!"),
          closedByAgent("Mateo Silva"),
        ],
      },
    ],
  },
  {
    customer: { name: "Daniel Moore", email: "daniel.moore@example.com", city: "Toronto", visits: 1 },
    teamId: Team.General,
    agentId: Agent.Fern,
    state: "closed",
    threads: [
      {
        from: DAY * 3,
        to: DAY * 3 - 6,
        tags: ["ai-solved"],
        properties: { chats: { resolved: true } },
        lines: [
          answers("Hi! I'm Fern, the AI agent of Birch & Bloom. How can I help?"),
          asks("What are your opening hours?"),
          answers("Our online shop never closes. Teammates answer here from 8 to 17 on weekdays."),
          asks("Thanks"),
          happens("routing.archived_inactive", "The chat was closed due to %duration% minutes of inactivity", {
            duration: "20",
          }),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Camille Roux",
      email: "camille.roux@example.com",
      city: "Lyon",
      visits: 6,
      orders: [{ daysAgo: 2, total: 212.5 }],
    },
    teamId: Team.Sales,
    agentId: Agent.Aisha,
    state: "closed",
    threads: [
      {
        from: DAY * 4,
        to: DAY * 4 - 14,
        tags: ["business"],
        lines: [
          asks("Do you rent plants for events?"),
          answers("Not yet, but I can offer you 20% off for ten plants or more."),
          asks("I'll think about it."),
          closedByAgent("Aisha Rahman"),
        ],
      },
    ],
  },
  {
    customer: { name: "Harry Collins", email: "harry.collins@example.com", city: "Leeds", visits: 3 },
    teamId: Team.Orders,
    agentId: Agent.Nora,
    state: "closed",
    threads: [
      {
        from: DAY * 6,
        to: DAY * 6 - 8,
        tags: ["invoice"],
        lines: [
          asks("Could I have an invoice with our company's address?"),
          answers("Sure, you'll find it in your inbox in a minute."),
          closedByAgent("Nora Lindqvist"),
        ],
      },
    ],
  },
  {
    customer: { name: "Yusuf Demir", city: "Berlin", visits: 5, orders: [{ daysAgo: 12 - 5 / DAY, total: 48 }] },
    teamId: Team.Sales,
    agentId: Agent.Fern,
    state: "closed",
    threads: [
      {
        from: DAY * 12,
        to: DAY * 12 - 9,
        properties: { chats: { resolved: true }, routing: { greeting_id: 2 } },
        lines: [
          asks("Which plant is happy in a north-facing room?"),
          answers("A snake plant or a pothos. Both do well with little light."),
          asks("I've just ordered the pothos."),
          closedByCustomer("Yusuf Demir"),
        ],
      },
      {
        from: DAY * 8,
        to: DAY * 8 - 3,
        properties: { chats: { resolved: true } },
        lines: [
          asks("My pothos has its first new leaf! How often should I water it?"),
          answers("Whenever the top of the soil is dry, about once a week."),
          closedByCustomer("Yusuf Demir"),
        ],
      },
    ],
  },
  {
    customer: { name: "Ingrid Solberg", email: "ingrid.solberg@example.com", city: "Stockholm" },
    teamId: Team.General,
    state: "closed",
    threads: [
      {
        from: DAY * 9,
        to: DAY * 9,
        properties: { routing: { offline_message: true } },
        lines: [
          fillsForm("ticket", [
            { type: "email", label: "Email", answer: "ingrid.solberg@example.com" },
            { type: "textarea", label: "Message", answer: "Can I pay for a subscription with a gift card?" },
          ]),
        ],
      },
    ],
  },
  {
    customer: { name: "Lucas Pinto", city: "Porto" },
    teamId: Team.General,
    agentId: Agent.Tom,
    state: "closed",
    threads: [
      {
        from: DAY * 10,
        to: DAY * 10 - 6,
        properties: { routing: { greeting_id: 1 } },
        lines: [asks("Do you deliver on Saturdays?"), asks("Hello?"), closedByCustomer("Lucas Pinto")],
      },
    ],
  },
];
