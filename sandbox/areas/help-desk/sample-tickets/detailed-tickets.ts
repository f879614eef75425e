/*
 * Holds the handwritten ticket scripts, as plain data that `addTickets` plays into a workspace.
 * Each script describes a ticket's starting state and then its steps, which are built with the
 * helpers from the script module. A step's time is its age in minutes, so `mail(48, ...)` is 48
 * minutes old and larger numbers are earlier. Steps are listed from oldest to newest, and
 * differences such as `3 * DAY - 50` mean 50 minutes after the event three days ago. Keep that
 * order when adding a step, so that replies follow the mail they answer.
 */
import { idFrom } from "../../../core/ids";
import { getSampleFormId } from "../../custom-forms/custom-forms.state";
import { Rule, TeamId } from "./ids";
import { HOSTILE, NEWSLETTER, OFFICE_ORDER, OFFICE_REPLY, PHONE_PHOTO, webmailReply } from "./mail-bodies";
import { change, DAY, HOUR, happens, mail, note, rated, reply, type TicketScript } from "./script";

/**
 * Makes a paragraph with a single piece of plain text. Paragraphs that mix bold text or links are
 * written out in full, because they need several children. `as const` keeps the type as the
 * literal "paragraph"; without it, the helper would return a plain string there, which doesn't fit
 * a type that tells nodes apart by their names.
 */
const paragraph = (text: string) => ({ type: "paragraph" as const, children: [{ text }] });
/**
 * The counterpart for lists. Its result belongs among the children of a list node, as in the quote
 * to Priya, where three items sit in one "bulleted-list". A list item holds its text directly,
 * with no paragraph in between.
 */
const item = (text: string) => ({ type: "list-item" as const, children: [{ text }] });

/**
 * Marks what was done by one run of a skill. In the ticket about the damaged parcel, both the
 * `skillRun` event and the change of agent and tags 0.1 minutes later carry it, so the two share
 * one execution ID and can be recognised as belonging together. A second run would need a constant
 * of its own with another label, or its events would look like part of this one. Both steps refer
 * to the same object, so it must not be altered while a script is played.
 */
const SKILL_RUN = { workflows: { executionID: idFrom("sample ticket skill run") } };

/** Between them they have every kind of event, and the mail that is hard to show. */
export const DETAILED_TICKETS: TicketScript[] = [
  {
    customer: "Priya Nair",
    subject: "Quote for our new office (42 plants)",
    requester: { name: "Priya Nair", email: "priya.nair@hartwellwebb.example" },
    customFields: { "needed-by": "2027-01-15" },
    steps: [
      mail(6 * HOUR, {
        html: OFFICE_ORDER,
        files: { "floor-plan-notes.txt": "Reception faces south.\nThe kitchen has no window." },
      }),
      change("Nora", 5.5 * HOUR, { agent: "Nora", priority: 10, tags: ["business"], followers: ["Aisha", "Tom"] }),
      note(
        "Nora",
        5.4 * HOUR,
        "Aisha, do we have six kentias of that height, or do they have to come from the nursery?",
      ),
      note("Aisha", 5 * HOUR, "Four in the greenhouse, two more arrive on the 8th. 15% off is fine for this size."),
      change("Nora", 4.1 * HOUR, { cc: [{ name: "Daniel Webb", email: "daniel.webb@hartwellwebb.example" }] }),
      reply("Nora", 4 * HOUR, {
        richTextObj: [
          paragraph("Dear Priya,"),
          {
            type: "paragraph",
            children: [
              { text: "Congratulations on the move! All 42 plants come to " },
              { text: "$1,640", bold: true },
              { text: ". That includes:" },
            ],
          },
          {
            type: "bulleted-list",
            children: [
              item("delivery to the third floor on the 14th"),
              item("potting on site"),
              item("a care visit after one month"),
            ],
          },
          { type: "image", cid: "new-plant.png", alt: "The pot we suggest", width: "240", children: [{ text: "" }] },
          {
            type: "paragraph",
            children: [
              { text: "You can see the pots " },
              {
                type: "link",
                url: "https://birchandbloom.example/pots/terracotta",
                children: [{ text: "in our shop" }],
              },
              { text: "." },
            ],
          },
        ],
        images: ["new-plant.png"],
        files: { "quote-2291.csv": "Plant,Quantity,Total\nKentia palm,6,780\nSnake plant,24,620\nPothos,12,240" },
        deliveryStatus: "opened",
      }),
      mail(48, {
        html: webmailReply(
          "That looks great. Could you come before 9, while the lift is free?<br><br>Priya",
          "Dear Priya,<br>Congratulations on the move! All 42 plants come to <b>$1,640</b>.",
        ),
      }),
    ],
  },
  {
    customer: "Hanna Wolf",
    subject: "Monstera leaves are turning yellow",
    tags: ["plant care"],
    agent: "Mateo",
    steps: [mail(55, { html: PHONE_PHOTO, images: ["yellow-leaves.png"] })],
  },
  {
    customer: "Marcus Webb",
    subject: "Re: invoice",
    customFields: { "order-number": "48177", resolution: "Refund" },
    steps: [
      mail(
        3 * DAY,
        "Hello,\n\nMy card was charged twice for order #48177, but I have only one invoice.\n\nMarcus Webb",
      ),
      change(Rule.Invoices, 3 * DAY - 0.1, { tags: ["invoice"] }),
      change("Tom", 3 * DAY - 50, { agent: "Tom", subject: "Charged twice for order #48177" }),
      reply(
        "Tom",
        3 * DAY - 55,
        "Hello Marcus, one of the two is only a reservation and should disappear within two days.",
      ),
      change("Tom", 3 * DAY - 55, { status: "pending" }),
      happens("system", DAY, { type: "followUpSent" }),
      mail(95, {
        html: OFFICE_REPLY,
        files: { "statement.csv": "Payee,Amount\nBirch & Bloom,-74.90\nBirch & Bloom,-74.90" },
      }),
      change("customer", 95, { status: "open" }),
      change("Tom", 90, { agent: "Nora", priority: 20, tags: ["invoice", "refund"] }),
      happens("Tom", 89, {
        type: "summary",
        summary: {
          text: "Marcus was charged $74.90 twice for order #48177.\nTom expected one charge to lapse, but the statement shows both.\nOne payment has to be refunded.",
        },
      }),
    ],
  },
  {
    customer: "Sofia Almeida",
    subject: "Parcel arrived damaged",
    customFields: { "order-number": "48201", resolution: "Replacement" },
    steps: [
      mail(
        9 * HOUR,
        "Good morning,\n\nThe box was crushed on one side and the pot is damaged. Photos are attached. It was meant as a present for Sunday.\n\nSofia",
        { images: ["dented-parcel.png", "broken-pot.png"] },
      ),
      change(Rule.Damage, 9 * HOUR - 0.1, { tags: ["damaged"] }),
      change("Nora", 8.5 * HOUR, { team: TeamId.Returns, priority: 10 }),
      happens("Grace", 8 * HOUR, {
        type: "skillRun",
        workflow: { workflowID: idFrom("sample ticket skill"), workflowName: "Prepare a replacement" },
        source: SKILL_RUN,
      }),
      change("Grace", 8 * HOUR - 0.1, { agent: "Grace", tags: ["damaged", "delivery"] }, SKILL_RUN),
      reply(
        "Grace",
        2 * HOUR,
        "Dear Sofia,\n\nI'm sorry about that. A new one leaves us today by express, and there's no need to send anything back.\n\nGrace",
      ),
      change("Grace", 2 * HOUR, { status: "pending" }),
    ],
  },
  {
    customer: "Sofia Almeida",
    key: "Sofia Almeida again",
    mergedInto: "Sofia Almeida",
    subject: "Did you get my photos?",
    team: TeamId.Returns,
    source: { detailedSource: "contactWidget" },
    steps: [mail(7 * HOUR, "I wrote this morning about a crushed parcel, and wanted to be sure that it reached you.")],
  },
  {
    customer: "Lukas Schneider",
    subject: "Olive tree: delivery date to be confirmed",
    agent: "Nora",
    status: "onhold",
    tags: ["delivery"],
    fromChat: true,
    source: { detailedSource: "chat" },
    steps: [
      note("Nora", 3 * HOUR, "From our chat: Lukas needs a fixed delivery day. I've asked the freight carrier."),
      reply(
        "Nora",
        3 * HOUR - 2,
        "Hello Lukas,\n\nAs promised in our chat, I'll write here as soon as the carrier has confirmed a day.",
      ),
    ],
  },
  {
    customer: "Elsa Nyström",
    subject: "Question that the AI agent passed on",
    fromChat: true,
    source: { detailedSource: "aiAgent" },
    steps: [mail(11 * HOUR, "Can you send plants to the Åland islands in winter, and do you add a heat pack?")],
  },
  {
    customer: "Van Dalen Nurseries",
    subject: "🌱 Spring list: pre-orders are open",
    priority: -10,
    requester: { name: "Van Dalen Nurseries", email: "news@vandalen.example" },
    steps: [mail(7.5 * HOUR, { html: NEWSLETTER, images: ["new-plant.png", "yellow-leaves.png"] })],
  },
  {
    customer: "Mail Administrator",
    subject: "Action required: confirm your mailbox",
    requester: { email: "admin@account-check.example" },
    steps: [mail(15 * HOUR, { html: HOSTILE })],
  },
  {
    customer: "Jonas Keller",
    subject: "Lieferadresse ändern, Bestellung #48230",
    language: "de",
    priority: 10,
    tags: ["delivery"],
    agent: "Nora",
    steps: [
      mail(
        140,
        "Guten Tag,\n\nich habe versehentlich meine alte Adresse angegeben. Bitte liefern Sie in die Kastanienallee 12, 10435 Berlin.\n\nViele Grüße\nJonas Keller",
      ),
    ],
  },
  {
    customer: "Léa Bernard",
    subject: "Le pilea est-il toxique pour les chats ?",
    language: "fr",
    agent: "Mateo",
    tags: ["plant care"],
    source: { detailedSource: "widgetTicketForm" },
    fromChat: true,
    steps: [
      mail(10 * HOUR, "Bonjour, mon chat mordille toutes mes plantes. Le pilea est-il sans danger ?"),
      reply(
        "Mateo",
        8.5 * HOUR,
        "Bonjour Léa,\n\nOui, le pilea est sans danger pour les chats, tout comme le calathea.",
      ),
      change("Mateo", 8.5 * HOUR, { status: "solved" }),
      ...rated(8 * HOUR, { rate: "good", comment: "Réponse rapide, merci !" }),
    ],
  },
  {
    customer: "Rosa Delgado",
    subject: "Standing order for Hotel Miramar",
    team: TeamId.Wholesale,
    agent: "Aisha",
    tags: ["business"],
    source: {
      detailedSource: "contactForm",
      contactFormID: getSampleFormId("Office planting quote"),
      referenceURL: "https://birchandbloom.example/trade",
    },
    steps: [
      mail(4.5 * HOUR, "We would like twelve fresh orchids for our lobby every month. Can you invoice quarterly?"),
    ],
  },
  {
    customer: "Owen Price",
    subject: "Your return label",
    team: TeamId.Returns,
    agent: "Grace",
    tags: ["refund"],
    requester: { name: "Owen Price", email: "owen.price@exmaple.example" },
    source: { detailedSource: "createdManually" },
    steps: [
      reply("Grace", 20 * HOUR, "Hello Owen, as agreed on the phone, your return code is RB-20931.", {
        deliveryStatus: "rejected",
      }),
      change("Grace", 19 * HOUR, { requester: { name: "Owen Price", email: "owen.price@example.com" } }),
      reply("Grace", 19 * HOUR - 1, "Hello Owen, I had misspelled your address. Your return code is RB-20931.", {
        deliveryStatus: "failed",
      }),
    ],
  },
  {
    customer: "Ben Foster",
    subject: "Third time asking: where is my refund for the fiddle-leaf fig that I sent back three weeks ago?",
    team: TeamId.Returns,
    agent: "Tom",
    tags: ["refund", "complaint", "delivery"],
    steps: [
      mail(2 * DAY, "Tracking says you've had it since the 4th. I'd like my $129 back."),
      reply("Tom", 22 * HOUR, "Hello Ben,\n\nYou're right, and I apologise. The refund went out a minute ago."),
      change("Tom", 22 * HOUR, { status: "solved" }),
      ...rated(21 * HOUR, { rate: "bad", comment: "I shouldn't have had to ask three times." }),
    ],
  },
  {
    customer: "Top Rank Agency",
    subject: "First page of search results, guaranteed",
    steps: [
      mail(DAY, "Dear owner, I noticed some errors on your website. May I send a proposal?"),
      change("Tom", DAY - 30, { silo: "spam" }),
    ],
  },
  {
    customer: "Amelia Clark",
    subject: "Automatic reply: Your order is on its way",
    steps: [mail(26 * HOUR, "I'm out of the office until Monday."), change("Nora", 25 * HOUR, { silo: "trash" })],
  },
];
