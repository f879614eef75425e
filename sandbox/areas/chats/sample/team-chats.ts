import { Agent, Team } from "../../team/sample";
import { answers, asks, type ChatScript, happens, notes, sendsImage, shows } from "./script";

/** Open chats of teammates and of the AI agent; the main agent looks over two shoulders. */
export const TEAM_CHATS: ChatScript[] = [
  {
    customer: { name: "Fatima Haddad", email: "fatima.haddad@example.com", city: "Lyon", visits: 3, pages: ["/cart"] },
    teamId: Team.Orders,
    agentId: Agent.Tom,
    supervisorId: Agent.Nora,
    state: "open",
    threads: [
      {
        from: 26,
        to: 2,
        tags: ["refund"],
        lines: [
          asks("I was charged twice for order #48102!"),
          answers("Sorry about that, Fatima. Let me look at the payments."),
          asks("Please do, it's € 178."),
          notes("Both payments went through. Nora, may I refund this without the finance team?"),
          notes("Yes, go ahead.", Agent.Nora),
          answers("You're right: the second payment was a mistake on our side. I've just refunded it."),
          asks("When will I have the money back?"),
        ],
      },
    ],
  },
  {
    customer: { name: "George Evans", email: "george.evans@example.com", city: "Leeds", visits: 1, pages: ["/plants"] },
    teamId: Team.Sales,
    agentId: Agent.Aisha,
    supervisorId: Agent.Nora,
    state: "open",
    threads: [
      {
        from: 18,
        to: 5,
        lines: [
          asks("I'm after a present for my mum. She forgets to water everything."),
          answers("A zamioculcas then! It's happy with water once a month."),
          asks("Ha, perfect. Can you gift-wrap it?"),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Sofia Almeida",
      email: "sofia.almeida@example.com",
      city: "Porto",
      visits: 8,
      pages: ["/pots/terracotta"],
    },
    teamId: Team.Orders,
    agentId: Agent.Tom,
    state: "open",
    threads: [
      {
        from: 48,
        to: 12,
        lines: [
          asks("The lid of the watering can doesn't close."),
          answers("Could you send me a picture of it?"),
          asks("My camera is broken too, it's not my week 😅"),
          answers("No problem, I'll send a new lid along with your next order."),
          happens(
            "chat_transferred",
            "%initiator% transferred the chat to %targets%",
            { initiator: "Aisha Rahman", targets: "Tom Becker" },
            "agents",
          ),
        ],
      },
    ],
  },
  {
    customer: { name: "Viktor Lund", city: "Stockholm", visits: 2, pages: ["/plants/olive-tree"] },
    teamId: Team.Sales,
    agentId: Agent.Mateo,
    state: "open",
    threads: [
      {
        from: 35,
        to: 20,
        lines: [
          asks("How tall does the olive tree get indoors?"),
          answers("About two metres in ten years, if you don't prune it."),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Amelia Clark",
      email: "amelia.clark@example.com",
      city: "Toronto",
      visits: 5,
      pages: ["/shipping"],
    },
    teamId: Team.Sales,
    agentId: Agent.Aisha,
    state: "open",
    threads: [
      {
        from: 11,
        to: 1,
        lines: [
          asks("Do the plants survive a week in the post?"),
          answers("They do: each one travels in a damp sleeve, and we only ship from Monday to Wednesday."),
          asks("Good to know. And in winter?"),
        ],
      },
    ],
  },
  {
    customer: { name: "Ben Foster", email: "ben.foster@example.com", city: "Denver", visits: 1, pages: ["/shipping"] },
    teamId: Team.General,
    agentId: Agent.Fern,
    state: "open",
    threads: [
      {
        from: 8,
        to: 2,
        lines: [
          answers("Hi! I'm Fern, the AI agent of Birch & Bloom. How can I help?"),
          asks("where is my order 48220"),
          answers("Your order #48220 left our greenhouse yesterday and should reach you on Thursday."),
          asks("ok thx"),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Hanna Wolf",
      email: "hanna.wolf@example.com",
      city: "Berlin",
      visits: 2,
      pages: ["/care/yellow-leaves"],
    },
    teamId: Team.PlantCare,
    agentId: Agent.Fern,
    state: "open",
    threads: [
      {
        from: 5,
        to: 0.4,
        lines: [
          answers("Hi! I'm Fern, the AI agent of Birch & Bloom. How can I help?"),
          asks("My monstera has brown tips."),
          sendsImage("yellow-leaves.png"),
          answers(
            "Brown tips mostly come from dry air. Mist the leaves twice a week, and keep the plant off the radiator.",
          ),
          shows("quick_replies", [
            {
              title: "Was that helpful?",
              buttons: [
                { type: "message", text: "Yes, thanks", postback_id: "helpful" },
                { type: "message", text: "Talk to a person", postback_id: "handover" },
              ],
            },
          ]),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Diego Ramos",
      email: "diego.ramos@example.com",
      city: "Porto",
      visits: 3,
      pages: ["/plants/monstera-deliciosa"],
    },
    teamId: Team.General,
    agentId: Agent.Fern,
    state: "open",
    threads: [
      {
        from: 16,
        to: 13,
        lines: [
          answers("Hi! I'm Fern, the AI agent of Birch & Bloom. How can I help?"),
          asks("Which plant is good for a dark bathroom?"),
          answers("A cast-iron plant or a sansevieria: both put up with little light and enjoy the humid air."),
        ],
      },
    ],
  },
];
