/*
 * Generates the shop's everyday tickets from an index alone, without random numbers, so that the
 * same index and spacing give the same script each time. Names, topics, plants, agents and endings
 * are chosen by remainders of the index, with list lengths and divisors that differ so that the
 * combinations vary. `getRoutineRequest` supplies the text, `createEverydayTicket` adds people and
 * times, and `createEnding` decides what happens after the answer. Times are ages in minutes, so
 * subtracting from one moves an event closer to the present.
 */
import { TicketSource } from "@/services/fernholt/fernholt-api.types";
import { TeamId } from "./ids";
import { change, DAY, HOUR, mail, rated, reply, type Step, type TicketScript } from "./script";

/**
 * The 23 first names and 17 last names share no divisor, so pairs repeat only after 391 indexes.
 * Changing the length of a list can make two of the 120 customers share a name.
 */
const FIRST_NAMES =
  "Alice Bruno Carmen David Eva Felix Greta Hugo Iris Jamal Karin Leo Maya Nils Olivia Pedro Ruth Simon Tara Umar Vera Will Zoe".split(
    " ",
  );
const LAST_NAMES =
  "Andersen Brooks Castillo Dubois Eriksson Fischer Gallagher Hughes Ito Jensen Kowalski Lambert Moreau Novak Osei Patel Quinn".split(
    " ",
  );
const PLANTS = ["monstera", "olive tree", "pilea", "calathea", "snake plant", "rubber plant", "bird of paradise"];

/** Subject, question, response and tag. PLANT and ORDER are filled in. */
const TOPICS: [string, string, string, string?][] = [
  [
    "Tracking for ORDER hasn't moved",
    'The tracking page has said "label created" since Tuesday. Has it left you yet?',
    "It missed a scan at the depot, but it's on the van and should reach you tomorrow.",
    "delivery",
  ],
  [
    "Which pot fits the PLANT?",
    "I'd like to order a pot along with it. Is 17 cm enough, or should I go larger?",
    "Take the 21 cm one, so that the roots have room for the next two years.",
  ],
  [
    "Brown tips on my PLANT",
    "It stands near a radiator and I water it once a week. What am I doing wrong?",
    "That's dry air. Move it a metre from the radiator, and the new leaves will be fine.",
    "plant care",
  ],
  [
    "Please cancel ORDER",
    "I clicked twice and now have two identical orders. I only need one.",
    "I've cancelled the second one. The money will be back within three working days.",
    "refund",
  ],
  [
    "Gift card code isn't accepted",
    "The checkout says that my code is invalid, but I only got it last week.",
    "The card hadn't been activated, sorry. It works now.",
  ],
  [
    "Copy of the invoice for ORDER",
    "Our accountant needs the invoice, and I can't find your e-mail any more.",
    "I've sent it again. You'll also find it under Orders in your account.",
    "invoice",
  ],
  [
    "PLANT arrived with a snapped stem",
    "The packaging was fine, but the main stem is damaged just above the soil.",
    "I'm sorry! A replacement leaves us tomorrow. Put the broken piece in water, it may root.",
    "damaged",
  ],
  [
    "When is the large PLANT back in stock?",
    "It has been sold out for a month. Can I reserve one?",
    "The next ones come in two weeks, and I've put your name on one.",
  ],
  [
    "Add a card to ORDER",
    "It's for my mother's birthday and I forgot the message: \"Happy 70th, with love from us all\".",
    "Done, we've written it by hand and left the prices off the delivery note.",
  ],
  [
    "Little flies in the soil",
    "Since I got the PLANT there are tiny black flies all over the kitchen.",
    "Those are fungus gnats. Let the top of the soil dry out, and they'll be gone in two weeks.",
    "plant care",
  ],
  [
    "Wrong plant in ORDER",
    "I ordered a PLANT and received a fern. It's pretty, but not what I wanted.",
    "Our mistake. Please keep the fern, the right plant is on its way.",
    "complaint",
  ],
  [
    "Plants for our café",
    "We have eight tables and very little daylight. Do you give trade discounts?",
    "We do: 10% from ten plants on. For little light I'd suggest pothos and ZZ plants.",
    "business",
  ],
  [
    "Pause my subscription in February",
    "I'll be travelling all month and nobody can take the parcel in.",
    "February is skipped and won't be charged. Have a good trip!",
  ],
  [
    "Is it too cold to ship?",
    "It's minus eight here this week. Will the PLANT survive the journey?",
    "Below minus five we hold parcels back. We'll send yours with a heat pack on the first mild day.",
    "delivery",
  ],
  [
    "Can't sign in to my account",
    "The link to reset my password never arrives.",
    "Your account was under an older e-mail address. I've changed it, please try again.",
  ],
  [
    "Returning two pots from ORDER",
    "The green is much darker than in the photos. How do I send them back?",
    "Use the label in the parcel. We refund you on the day that they arrive.",
    "refund",
  ],
  [
    "Collecting from the greenhouse",
    "I live nearby. Could I pick up my order and save the shipping?",
    "Of course, on weekdays from 10 to 5. Just give your order number at the gate.",
  ],
  [
    "Workshop places in January",
    "Are there two places left in the terrarium workshop on the 17th?",
    "There are, and I've reserved both for you until Friday.",
  ],
  [
    "Discount missing from ORDER",
    "I entered WELCOME10, but the confirmation shows the full price.",
    "I've refunded the difference. Sorry for the trouble!",
    "invoice",
  ],
];

const SOURCES = Object.values(TicketSource);
const THANKS = ["Perfect, thank you!", "Thanks for the quick help.", "Great, that's all I needed."];
const RATINGS = [
  { rate: "good" },
  { rate: "good", comment: "Friendly and fast." },
  { rate: "neutral" },
  { rate: "good" },
  { rate: "bad", comment: "It took too long." },
] as const;

/**
 * Starts again at the front when the index passes the end. The index must be a whole number from 0
 * up, and the list must not be empty, or the result is undefined in spite of the cast.
 */
const pick = <Item>(items: readonly Item[], index: number) => items[index % items.length] as Item;

/**
 * Index 120 is Alice Andersen again, like index 0. `CUSTOMER_COUNT` is declared further down,
 * which works because it is read only when the function is called.
 */
export const getEverydayCustomer = (index: number) =>
  `${pick(FIRST_NAMES, index % CUSTOMER_COUNT)} ${pick(LAST_NAMES, index % CUSTOMER_COUNT)}`;

/** Fewer than there are tickets, so that customers have earlier ones. */
export const CUSTOMER_COUNT = 120;

/**
 * `ago` is the age of the agent's answer here, not of the question.
 */
function createEnding(index: number, agent: string, ago: number): Step[] {
  const isRecent = index < 60;
  // These tickets stay unsolved: index 1 is pending, while index 9, a multiple of 3, is on hold.
  if (isRecent && index % 4 === 1) return [change(agent, ago, { status: index % 3 ? "pending" : "onhold" })];
  // Shifted now and then, or each teammate would always get the same rating.
  const rating = pick(RATINGS, index + Math.floor(index / 20));
  // Index 6 gets all three: thanks after 15 minutes, solved after 20, rated after 50. `index / 3`
  // is whole, because it is used only for multiples of 3.
  const steps = [
    ...(index % 3 === 0 ? [mail(ago - 15, pick(THANKS, index / 3))] : []),
    change(agent, ago - 20, { status: "solved" }),
    ...(index % 4 === 2 ? rated(ago - 50, rating) : []),
  ];
  // Recent tickets must stop here, as closing comes a day after the answer. Index 3 was answered
  // 268 minutes ago, so its closing would lie in the future.
  if (isRecent) return steps;
  steps.push(change("system", ago - DAY, { status: "closed" }));
  // Trash is tested first and wins where both apply: index 205 is a multiple of 41 and also fits
  // the archive's rule. Index 151 is archived.
  if (index % 41 === 0) steps.push(change(agent, ago - DAY - 5, { silo: "trash" }));
  else if (index > 150 && index % 3 === 1) steps.push(change(agent, ago - DAY - 5, { silo: "archive" }));
  return steps;
}

/** One of the requests that the shop gets every day, the same for the same index. */
export function getRoutineRequest(index: number) {
  // Older requests get lower numbers: index 0 has 48170 and index 10 has 48140. The numbers in the
  // detailed tickets are all higher, so none is used twice.
  const order = String(48_170 - index * 3);
  // `replace` with a string changes only the first match, so a text may contain each placeholder
  // once. Responses aren't filled in and must do without placeholders.
  const fill = (text: string) => text.replace("PLANT", pick(PLANTS, index)).replace("ORDER", `order #${order}`);
  const [topic, question, response, tag] = pick(TOPICS, index);
  // Plant names are in lower case, so a subject may start with one. Index 6 gives "bird of
  // paradise arrived with a snapped stem", which then gets its capital letter.
  const subject = fill(topic);
  return {
    subject: subject.charAt(0).toUpperCase() + subject.slice(1),
    question: fill(question),
    response,
    tag,
    order: topic.includes("ORDER") ? order : undefined,
  };
}

/** The shop's routine, the same for the same index. Higher indexes are older; `spacing` is the minutes between two. */
export function createEverydayTicket(index: number, spacing: number): TicketScript {
  const customer = getEverydayCustomer(index);
  const [firstName] = customer.split(" ");
  const { subject, question, response, tag, order } = getRoutineRequest(index);
  // Decides both the team and the agent, so that returns are always answered by Grace.
  const isReturn = tag === "damaged" || tag === "refund";
  const agent = isReturn ? "Grace" : pick(["Nora", "Tom", "Aisha", "Nora", "Mateo"], index);
  // Dense for the last days, sparser before.
  const ago = 3 * HOUR + Math.min(index, 40) * 47 + Math.max(0, index - 40) * spacing;
  // Every fourth of the newest 60 has no answer yet. Of these, every second one, such as index 8,
  // has no agent either.
  const isWaiting = index < 60 && index % 4 === 0;
  // Answers take between 20 and 86 minutes. Index 3 was asked 321 minutes ago and answered 33 + 20
  // minutes later, so 268 minutes ago.
  const answeredAgo = ago - 20 - (index % 7) * 11;
  // The key contains the index because customers come back: indexes 0 and 120 have the same
  // customer, but are separate tickets.
  return {
    customer,
    key: `everyday ${index}`,
    subject,
    source: { detailedSource: index % 3 === 2 ? pick(SOURCES, index) : TicketSource.Email },
    team: isReturn ? TeamId.Returns : TeamId.General,
    agent: isWaiting && index % 8 === 0 ? undefined : agent,
    tags: tag ? [tag] : [],
    priority: pick([0, 0, 0, -10, 0, 0, 10, 0, 0] as const, index),
    customFields: order ? { "order-number": order } : {},
    steps: [
      mail(
        ago,
        `${pick(["Hello", "Hi there", "Good morning", "Hi"], index)},\n\n${question}\n\n${pick(["Thanks", "Best wishes", "Regards"], index)},\n${firstName}`,
      ),
      ...(isWaiting
        ? []
        : [
            reply(agent, answeredAgo, `Hi ${firstName},\n\n${response}\n\n${agent}`),
            ...createEnding(index, agent, answeredAgo),
          ]),
    ],
  };
}
