/*
 * Fills the workspace with customers who are offline: a fixed cast with hand-written details, and
 * as many numbered ones as a caller asks for. Both kinds go through createCustomer, which gives a
 * script without pages a last visit instead of a current one. Details that a script has no place
 * for are laid over the stored customer afterwards.
 */
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Workspace } from "../../../core/workspace";
import { CITIES, type CustomerScript, createCustomer } from "./customers";

const ASSISTANT = "Mozilla/5.0 AppleWebKit/537.36 (KHTML, like Gecko); compatible; ChatGPT-User/1.0";

/** People who have left their details and aren't on the website now. */
const CONTACTS: (CustomerScript & { fields?: Partial<Customer>; userAgent?: string })[] = [
  {
    name: "Greta Holm",
    email: "greta.holm@example.com",
    phone: "+46701740605",
    city: "Stockholm",
    visits: 14,
    orders: [
      { daysAgo: 6, total: 184 },
      { daysAgo: 41, total: 62.5 },
      { daysAgo: 97, total: 245 },
    ],
    fields: { relationship_level: "vip", opt_ins: { sms: true } },
  },
  { name: "Owen Pryce", city: "Leeds", visits: 2, fields: { suggested_email: "owen.pryce@example.com" } },
  {
    name: "Odile Vasseur",
    city: "Lyon",
    visits: 3,
    fields: { suggested_email: "odile.vasseur@example.com", suggested_phone_number: "+33639980142" },
  },
  { name: "+1 303 555 0142", phone: "+13035550142", city: "Denver", fields: { opt_ins: { sms: true } } },
  // They have written e-mails.
  { name: "Priya Nair", email: "priya.nair@hartwellwebb.example", phone: "+441134960123", city: "Leeds", visits: 4 },
  { name: "Marcus Webb", email: "marcus.webb@example.com", city: "Denver", visits: 3 },
  { name: "Jonas Keller", email: "jonas.keller@example.com", city: "Berlin", visits: 2 },
  { name: "Rosa Delgado", email: "rosa.delgado@example.com", city: "Porto", visits: 5 },
  { name: "Owen Price", email: "owen.price@example.com", city: "Leeds", visits: 2 },
  { name: "Theo Marsh", email: "theo.marsh@example.com", city: "Toronto", userAgent: ASSISTANT },
];

export function addContacts(workspace: Workspace): void {
  for (const { fields, userAgent, ...script } of CONTACTS) {
    // createCustomer returns only the id, name and e-mail address, so the stored object is looked
    // up again to be changed in place.
    const customer = workspace.customers.get(createCustomer(workspace, script, Date.now()).id);
    // Contacts without extra fields pass undefined here, which Object.assign skips.
    if (customer) Object.assign(customer, fields);
    // createCustomer picks a browser by the name, so another user agent can only be set once the
    // visit exists.
    if (customer?.last_visit && userAgent) customer.last_visit.user_agent = userAgent;
  }
}

export function addNumberedContacts(workspace: Workspace, count: number): void {
  const cities = Object.keys(CITIES) as CustomerScript["city"][];
  // Read once, so that the distances between contacts are exact.
  const now = Date.now();
  for (let number = 1; number <= count; number++) {
    // The remainder stays within the list, so the fallback only satisfies the type. Number 1 lives
    // in Berlin, number 8 in Stockholm.
    const city = cities[number % cities.length] ?? "Berlin";
    // One in three has a phone number. Number 12 gets +13035550012: the remainder and the padding
    // keep the end at four digits.
    const phone = number % 3 === 0 ? `+1303555${String(number % 10_000).padStart(4, "0")}` : undefined;
    const script = { name: `Contact ${number}`, email: `contact${number}@example.com`, phone, city };
    // Each contact's clock is ten minutes behind the one before, which moves all their dates:
    // number 6 is dated as if now were an hour ago. Visits run from 1 to 9.
    createCustomer(workspace, { ...script, visits: 1 + (number % 9) }, now - number * 600_000);
  }
}
