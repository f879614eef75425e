import { config } from "@/foundation/config/sandbox.json";
import { MAIN_NUMBER_ID } from "../../channels/whatsapp/whatsapp.state";
import { Agent, Team } from "../../team/sample";
import { answers, asks, type ChatScript, fillsForm, happens, notes, sendsImage, shows } from "./script";

/** The chats that the main agent is answering. */
export const OWN_CHATS: ChatScript[] = [
  {
    customer: {
      name: "Emma Wilson",
      phone: "+441134960321",
      email: "emma.wilson@example.com",
      city: "Leeds",
      visits: 6,
      pages: ["/", "/shipping", "/plants/monstera-deliciosa"],
    },
    teamId: Team.Orders,
    agentId: Agent.Nora,
    state: "open",
    unseen: 2,
    threads: [
      {
        from: 14,
        to: 1,
        tags: ["damaged"],
        lines: [
          asks("Hi! My monstera arrived today, but the pot is cracked right down the side 😕"),
          sendsImage("broken-pot.png"),
          answers("Oh no, I'm sorry about that, Emma! Is the plant itself alright?"),
          asks("The leaves look fine, it's only the pot."),
          notes("Third cracked terracotta pot this week, I've told the warehouse."),
          answers(
            "Good to hear. I'll send you a new pot today, free of charge. You can keep the plant in the old one until then.",
          ),
          asks("That's so kind, thank you!"),
          asks("Do I have to send the broken one back?"),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Lukas Schneider",
      email: "lukas.schneider@example.com",
      city: "Berlin",
      visits: 3,
      pages: ["/plants", "/plants/olive-tree"],
    },
    teamId: Team.Sales,
    agentId: Agent.Nora,
    state: "open",
    threads: [
      {
        from: 32,
        to: 9,
        lines: [
          asks("Hello, can the olive tree stay on a balcony in winter? We get down to −10 °C here."),
          answers("Hi Lukas! Young olive trees cope with about −5 °C. Below that they want a frost-free, bright room."),
          asks("We have an unheated stairwell with a window."),
          answers("That's ideal. Water it once every two or three weeks there, and bring it out again in April."),
          shows(
            "cards",
            [
              {
                title: "Olive tree, 120 cm",
                subtitle: "€ 89.00, in stock",
                buttons: [
                  { type: "url", text: "See the tree", value: "https://birchandbloom.example/plants/olive-tree" },
                ],
              },
            ],
            "new-plant.png",
          ),
          asks("Great, I'll take one! Does the price include the planter?"),
          answers("It comes in a simple nursery pot. The planter in the picture is extra, from € 24."),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Chloé Martin",
      email: "chloe.martin@example.com",
      city: "Lyon",
      visits: 14,
      pages: ["/care/yellow-leaves", "/plants/pilea"],
    },
    teamId: Team.PlantCare,
    agentId: Agent.Nora,
    state: "open",
    unseen: 1,
    threads: [
      {
        from: 60 * 24 * 40,
        to: 60 * 24 * 40 - 12,
        agentId: Agent.Mateo,
        tags: ["care"],
        properties: { rating: { score: 1 } },
        lines: [
          asks("Bonjour! How often should I water a pilea?"),
          answers("Once a week in summer, every ten days in winter. The soil should feel dry on top."),
          asks("Merci beaucoup!"),
          happens("rating.chat_rated", "%customer% rated the chat %score%", {
            customer: "Chloé Martin",
            score: "good",
          }),
        ],
      },
      {
        from: 60 * 24 * 12,
        to: 60 * 24 * 12 - 9,
        lines: [
          asks("My pilea has grown so many babies. May I separate them?"),
          answers("Yes! Once they have two or three leaves, cut them off with a bit of root and pot them."),
          asks("Perfect."),
        ],
      },
      {
        from: 21,
        to: 3,
        tags: ["care"],
        lines: [
          happens("new_conversation.old_chat", "%customer% started a new conversation", { customer: "Chloé Martin" }),
          asks("Hello again! Some leaves have turned yellow since last week."),
          sendsImage("yellow-leaves.png"),
          answers("Hi Chloé, thanks for the picture. That looks like too much water. How does the soil feel?"),
          asks("Quite wet, actually. I water it every three days."),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Oliver Grant",
      email: "oliver.grant@example.com",
      city: "Denver",
      visits: 2,
      pages: ["/pots/terracotta", "/cart"],
    },
    teamId: Team.Sales,
    agentId: Agent.Nora,
    state: "open",
    threads: [
      {
        from: 55,
        to: 38,
        lines: [
          fillsForm("prechat", [
            { type: "name", label: "Name", answer: "Oliver Grant" },
            { type: "email", label: "E-mail", answer: "oliver.grant@example.com" },
            { type: "select", label: "What is it about?", answer: { id: "1", label: "An order for my business" } },
          ]),
          asks("We're opening a café and need forty terracotta pots, 18 cm. Do you have a price for that?"),
          answers("Congratulations, Oliver! From 25 pieces on we take 15% off. I'm putting an offer together."),
          notes("Asked Aisha for the delivery cost of a pallet."),
          answers("Forty pots come to € 306 with the discount. Shall I reserve them for you?"),
        ],
      },
    ],
  },
  {
    customer: { name: "Haruto Sato", phone: "+819012345678", city: "Osaka", visits: 1, pages: ["/", "/shipping"] },
    sourceClientId: config.omnichannels.whatsappClientId,
    source: { business_phone_number: "12025550147", phone_number_id: MAIN_NUMBER_ID, whatsapp_user_id: "819012345678" },
    teamId: Team.General,
    agentId: Agent.Nora,
    state: "open",
    unseen: 1,
    threads: [
      {
        from: 2,
        to: 0.5,
        lines: [asks("Hi, do you ship to Japan?")],
      },
    ],
  },
  {
    customer: { name: "Beatriz Costa", email: "beatriz.costa@example.com", city: "Porto", visits: 5, pages: ["/cart"] },
    teamId: Team.Orders,
    agentId: Agent.Nora,
    state: "open",
    threads: [
      {
        from: 140,
        to: 75,
        properties: { routing: { idle: true } },
        lines: [
          asks("Can I change the delivery address of order #48213?"),
          answers("Of course! Where should it go?"),
          asks("Let me ask my sister for her new address, one moment."),
          answers("No hurry, the parcel leaves tomorrow at noon."),
          happens(
            "routing.idle",
            "The chat is idle due to %duration% minutes of inactivity",
            { duration: "20" },
            "agents",
          ),
        ],
      },
    ],
  },
];
