import { getSampleFormId } from "../../custom-forms/custom-forms.state";
import { TeamId } from "./ids";
import { DAY, HOUR, mail, note, rated, reply, type TicketScript } from "./script";

/** Plain exchanges with customers who have also chatted, one for each state. */
export const SHORT_TICKETS: TicketScript[] = [
  {
    customer: "Emma Wilson",
    subject: "Cracked pot, second parcel",
    team: TeamId.Returns,
    agent: "Nora",
    tags: ["damaged"],
    priority: 10,
    steps: [
      mail(
        190,
        "Hello,\nthe new pot has arrived, but it's the wrong size. The plant doesn't fit.\n\nBest wishes\nEmma",
      ),
      reply("Nora", 150, "Hi Emma,\n\nI'm so sorry! Which size do you need, 18 or 21 cm?"),
      mail(35, "21 cm, please. Thank you for the quick answer!"),
    ],
  },
  {
    customer: "Mia Hoffmann",
    subject: "Two pots are missing",
    team: TeamId.Returns,
    tags: ["delivery"],
    priority: 20,
    steps: [mail(70, "Good evening,\nonly two of four pots were in the parcel for order #48190.")],
  },
  {
    customer: "Oliver Grant",
    subject: "Invoice for forty terracotta pots",
    agent: "Tom",
    tags: ["invoice"],
    status: "pending",
    steps: [
      mail(DAY, "Could you put our VAT number on the invoice?"),
      reply("Tom", DAY - 40, "Certainly. Please send it to me, and I'll write a new one."),
    ],
  },
  {
    customer: "Paul Richter",
    subject: "Where is my parcel?",
    agent: "Grace",
    team: TeamId.Returns,
    status: "onhold",
    tags: ["delivery", "complaint"],
    steps: [
      mail(DAY * 2, "My parcel is lost, it seems."),
      note("Grace", DAY * 2 - 30, "Asked the carrier for a search, they answer within three days."),
      reply(
        "Grace",
        DAY * 2 - 35,
        "Hello Paul, I've asked the carrier to search for it and will write as soon as I know more.",
      ),
    ],
  },
  {
    customer: "Jack Turner",
    subject: "Saturday delivery",
    source: { detailedSource: "contactForm", contactFormID: getSampleFormId("Request a call") },
    steps: [mail(HOUR * 13, "Do you deliver on Saturdays?")],
  },
  {
    customer: "Ingrid Berg",
    subject: "",
    source: { detailedSource: "email" },
    steps: [mail(HOUR * 5, "Is there a shop in Stockholm where I can look at the olive trees?")],
  },
  {
    customer: "Camille Roux",
    subject: "Plants for a wedding",
    agent: "Aisha",
    status: "solved",
    tags: ["business"],
    steps: [
      mail(DAY * 5, "We need sixty small plants as presents for our guests."),
      reply("Aisha", DAY * 5 - 90, "What a lovely idea! From fifty plants on we take 20% off."),
      mail(DAY * 4, "Wonderful, we'll order tonight."),
      ...rated(DAY * 3, { rate: "good", comment: "Lovely people." }),
    ],
  },
  {
    customer: "Harry Collins",
    subject: "Company address on the invoice",
    agent: "Nora",
    status: "closed",
    tags: ["invoice"],
    steps: [
      mail(DAY * 9, "Please add our company's address."),
      reply("Nora", DAY * 9 - 15, "Done, you'll find the new invoice attached.", {
        files: { "invoice-47102.txt": "Invoice 47102\nCollins Joinery Ltd, Leeds\nTotal: $86.00" },
      }),
    ],
  },
  {
    customer: "Beatriz Costa",
    subject: "Bounced: your order has left us",
    agent: "Tom",
    source: { detailedSource: "createdManually" },
    steps: [
      reply("Tom", DAY * 1.5, "Hello Beatriz, your order #48213 has left our greenhouse.", {
        deliveryStatus: "bounced",
      }),
    ],
  },
  {
    customer: "Win A Prize",
    subject: "YOU ARE THE WINNER",
    silo: "spam",
    steps: [mail(DAY * 3, "Click here to get your prize!!!")],
  },
  {
    customer: "Daniel Moore",
    subject: "Old question about opening hours",
    silo: "archive",
    status: "closed",
    steps: [mail(DAY * 45, "When are you open?")],
  },
];
