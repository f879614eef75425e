import { config } from "@/foundation/config/sandbox.json";
import { Agent, Team } from "../../team/sample";
import { answers, asks, type ChatScript, fillsForm, happens, sendsImage } from "./script";

/** Chats that nobody answers yet: in the queue, or left without an agent. */
export const WAITING_CHATS: ChatScript[] = [
  {
    customer: {
      name: "Noah Campbell",
      email: "noah.campbell@example.com",
      city: "Toronto",
      visits: 4,
      pages: ["/shipping"],
    },
    teamId: Team.Orders,
    state: "queued",
    threads: [
      {
        from: 6,
        to: 4,
        lines: [
          asks("Hello, my parcel says “delivered”, but there's nothing here."),
          asks("Order #48177. Is anyone there?"),
        ],
      },
    ],
  },
  {
    customer: {
      name: "Ingrid Berg",
      email: "ingrid.berg@example.com",
      city: "Stockholm",
      visits: 1,
      pages: ["/plants", "/plants/pilea"],
    },
    sourceClientId: config.omnichannels.facebookMessengerClientId,
    source: { page_name: "Birch & Bloom", page_id: "104233871", opted_in_for_page_id: "104233871" },
    teamId: Team.General,
    state: "queued",
    threads: [{ from: 3, to: 3, lines: [asks("Is the pilea safe for cats?")] }],
  },
  {
    customer: { name: "Samuel Reed", email: "sam.reed@example.com", city: "Leeds", visits: 2, pages: ["/checkout"] },
    teamId: Team.Sales,
    state: "queued",
    threads: [{ from: 1, to: 0.6, lines: [asks("The checkout doesn't accept my voucher SPRING15.")] }],
  },
  {
    customer: { name: "Mia Hoffmann", email: "mia.hoffmann@example.com", city: "Berlin", visits: 7 },
    teamId: Team.Orders,
    state: "unassigned",
    threads: [
      {
        from: 60 * 9,
        to: 60 * 9 - 2,
        lines: [
          asks("Good evening! Two of the four pots I ordered are missing from the parcel."),
          sendsImage("dented-parcel.png"),
          happens("routing.archived_offline", "The chat was archived because no agents were available"),
        ],
      },
    ],
  },
  {
    customer: { name: "Jack Turner", email: "jack.turner@example.com", city: "Denver", visits: 1 },
    teamId: Team.General,
    state: "unassigned",
    threads: [
      {
        from: 60 * 14,
        to: 60 * 14 - 1,
        lines: [
          fillsForm("offline", [
            { type: "name", label: "Name", answer: "Jack Turner" },
            { type: "email", label: "E-mail", answer: "jack.turner@example.com" },
            { type: "textarea", label: "Message", answer: "Do you deliver on Saturdays?" },
          ]),
          happens("routing.archived_offline", "The chat was archived because no agents were available"),
        ],
      },
    ],
  },
  {
    customer: { name: "Léa Bernard", email: "lea.bernard@example.com", city: "Lyon", visits: 9 },
    teamId: Team.PlantCare,
    state: "unassigned",
    threads: [
      {
        from: 60 * 20,
        to: 60 * 19,
        agentId: Agent.Mateo,
        lines: [
          asks("My ficus loses leaves since I moved it."),
          answers("That's normal for a few weeks. Keep it in one bright place."),
          happens("visitor_left_chat", "%customer% left the chat", { customer: "Léa Bernard" }),
          asks("It has been a month now…"),
        ],
      },
    ],
  },
];
