import { randomInt, sumBy } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Backend } from "../../../core/backend";
import { later } from "../../../core/later";
import { daysAgo, type Workspace } from "../../../core/workspace";
import { closeGreeting, showGreeting } from "../../campaigns/show-greeting";
import { findChatOfCustomer } from "../../chats/stored-chat";
import { type CartLine, fillCart } from "../cart";
import { BROWSERS, CITIES, SHOP } from "../sample/customers";
import { addVisitor, openPage, placeOrder, removeVisitor } from "../visitors";
import { JOURNEY_PAGES, JOURNEYS, type Journey } from "./journeys";

const SECOND = 1000;
/** With visits of about three minutes, this keeps some fifteen people on the website. */
const ARRIVAL_INTERVAL = 13 * SECOND;

const FIRST_NAMES = ["Amelia", "Jonas", "Priya", "Mateo", "Freya", "Kenji", "Chloe", "Oskar", "Leila", "Henry", "Ines"];
const LAST_NAMES = ["Walsh", "Novak", "Raman", "Silva", "Holm", "Sato", "Martin", "Berg", "Haddad", "Cole", "Duarte"];
const REFERRERS = [undefined, "https://search.example/?q=house+plants", "https://photos.example/birchandbloom"];

const pick = <Item>(items: readonly Item[]) => items[randomInt(items.length)];

function arrive(backend: Backend, { steps: [first], abandonedCart, buys }: Journey): Customer {
  const [city, place] = pick(Object.entries(CITIES)) ?? [];
  const isReturning = abandonedCart !== undefined || randomInt(3) === 0;
  const name = isReturning || buys ? `${pick(FIRST_NAMES)} ${pick(LAST_NAMES)}` : undefined;
  return addVisitor(backend, {
    name,
    email: buys ? `${name?.toLowerCase().replace(" ", ".")}${randomInt(1000)}@example.com` : undefined,
    url: SHOP + first.path,
    title: JOURNEY_PAGES[first.path],
    visits: isReturning ? randomInt(2, 9) : 1,
    cart: abandonedCart,
    origin: {
      ip: `192.0.2.${randomInt(1, 255)}`,
      user_agent: pick(BROWSERS),
      referrer: pick(REFERRERS),
      geolocation: { city, ...place },
      previous_visit_started_at: isReturning ? daysAgo(randomInt(1, 7)) : undefined,
    },
  });
}

function leave(backend: Backend, visitor: Customer): void {
  const chat = findChatOfCustomer(backend.workspace, visitor.id);
  // Nobody walks away from an agent who is talking to them.
  if (chat?.thread.active) {
    later(backend, 30 * SECOND, () => leave(backend, visitor));
    return;
  }
  removeVisitor(backend, visitor);
  // Passers-by are forgotten, so that a sandbox that runs for days doesn't fill up.
  const isKnown =
    chat || visitor.email || visitor.phone_number || visitor.relationship_level || visitor.customer_properties;
  if (!isKnown) backend.workspace.customers.delete(visitor.id);
}

/** Lets a new visitor take a journey through the shop, step by step, and leave. */
export function startJourney(backend: Backend, journey: Journey): Customer {
  const visitor = arrive(backend, journey);
  const cart: CartLine[] = [...(journey.abandonedCart ?? [])];

  function take(at: number): void {
    if (!visitor.online) return;
    // These visitors ignore a greeting, and it goes with the page.
    closeGreeting(backend, visitor);
    const step = journey.steps[at];
    if (!step) {
      if (journey.buys) {
        placeOrder(
          backend,
          visitor,
          sumBy(cart, ({ price, quantity }) => price * quantity),
        );
        fillCart(backend, visitor, []);
      }
      leave(backend, visitor);
      return;
    }
    if (at > 0) openPage(backend, visitor, SHOP + step.path, JOURNEY_PAGES[step.path]);
    if (step.adds) {
      cart.push(step.adds);
      fillCart(backend, visitor, cart);
    }
    // Reports don't count the visits of passers-by, so they must not count what these were shown either.
    later(backend, (step.seconds / 2) * SECOND, () => showGreeting(backend, visitor, { isReported: false }));
    later(backend, step.seconds * SECOND, () => take(at + 1));
  }
  take(0);
  return visitor;
}

const liveWorkspaces = new WeakSet<Workspace>();

/** From now until the next reset, visitors come and go by themselves. One of each kind is there at once. */
export function startLiveVisitors(backend: Backend): void {
  if (liveWorkspaces.has(backend.workspace)) return;
  liveWorkspaces.add(backend.workspace);
  const journeys: Journey[] = Object.values(JOURNEYS);
  for (const journey of journeys) startJourney(backend, journey);

  function welcome(count: number): void {
    later(backend, ARRIVAL_INTERVAL, () => {
      const journey = journeys[count % journeys.length];
      if (journey) startJourney(backend, journey);
      welcome(count + 1);
    });
  }
  welcome(1);
}
