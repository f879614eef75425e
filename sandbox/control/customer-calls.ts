/*
 * Adds the routes through which tests act as shop visitors and as e-mail writers. Visitor routes
 * start with a welcome call, whose `customer_id` names the visitor in later calls for pages,
 * orders, the cart and leaving. Ticket routes work the same way with the `ticket_id` from the
 * first e-mail. Each handler reads its fields, finds its subject and leaves the change to the
 * workspace functions.
 */
import type { Backend } from "../backend";
import { type Fields, getNumber, getOptionalNumber, getOptionalObjects, getOptionalText, getText } from "../fields";
import { invalid } from "../service-error";
import { answer, readJson, type Service } from "../services/service";
import { type CartLine, fillCart } from "../workspace/cart";
import { receiveEmail, requestForwarding } from "../workspace/help-desk/incoming-emails";
import { createMessageEvent, findTicket, updateTicket } from "../workspace/help-desk/tickets";
import { findVisitor, openPage, placeOrder, seeVisitorOff, welcomeVisitor } from "../workspace/visitors";

/**
 * A body without `cart` gives undefined, an empty list gives an empty cart. Each line needs a
 * title and a price; a missing quantity counts as 1.
 */
const readCart = (body: Fields): CartLine[] | undefined =>
  getOptionalObjects(body, "cart")?.map((line) => ({
    title: getText(line, "title"),
    price: getNumber(line, "price"),
    quantity: getOptionalNumber(line, "quantity") ?? 1,
  }));

/** What customers do besides chatting: they look around the shop, order and write e-mails. */
export function defineCustomerCalls(door: Service, backend: Backend): void {
  door.post("/visitors", async (c) => {
    const body = await readJson(c);
    // Only `url` is required. The other fields are passed on as undefined when absent, which
    // leaves their treatment to `welcomeVisitor`.
    const { id } = welcomeVisitor(backend, {
      url: getText(body, "url"),
      name: getOptionalText(body, "name"),
      email: getOptionalText(body, "email"),
      visits: getOptionalNumber(body, "visits"),
      cart: readCart(body),
      secondsAgo: getOptionalNumber(body, "seconds_ago"),
    });
    return answer(c, { customer_id: id });
  });
  door.post("/visitors/:id/pages", async (c) => {
    const body = await readJson(c);
    openPage(backend, findVisitor(backend, c.req.param("id")), getText(body, "url"), getOptionalText(body, "title"));
    return answer(c);
  });
  door.post("/visitors/:id/orders", async (c) => {
    // The total is read before the visitor is looked up, so a body without a number fails first,
    // even for an unknown id.
    const total = getNumber(await readJson(c), "total");
    return answer(c, placeOrder(backend, findVisitor(backend, c.req.param("id")), total));
  });
  door.post("/visitors/:id/cart", async (c) => {
    const cart = readCart(await readJson(c));
    // Only an absent cart is refused. An empty array is truthy and gets through, so a test can
    // send a cart without lines.
    if (!cart) throw invalid("`cart` is required");
    fillCart(backend, findVisitor(backend, c.req.param("id")), cart);
    return answer(c);
  });
  door.delete("/visitors/:id", (c) => {
    seeVisitorOff(backend, findVisitor(backend, c.req.param("id")));
    return answer(c);
  });

  door.post("/tickets", async (c) => {
    const body = await readJson(c);
    // A sender is enough for an e-mail; recipient, subject and both forms of the text may be
    // missing.
    const { ID, shortID } = receiveEmail(backend, {
      from: getText(body, "from"),
      to: getOptionalText(body, "to"),
      subject: getOptionalText(body, "subject"),
      text: getOptionalText(body, "text"),
      html: getOptionalText(body, "html"),
    });
    return answer(c, { ticket_id: ID, short_id: shortID });
  });
  /** Google asks whether the shop's e-mails may be forwarded to the help desk. */
  door.post("/forwarding-request", async (c) => {
    const { ID } = requestForwarding(backend, getOptionalText(await readJson(c), "link"));
    return answer(c, { ticket_id: ID });
  });
  door.post("/tickets/:id/messages", async (c) => {
    const ticket = findTicket(backend, c.req.param("id"));
    const { email } = ticket.requester;
    // The requester's address serves as the author's ID, and as the name too if none is known. `as
    // const` keeps `type` the literal "client" instead of a plain string.
    const author = { ID: email, name: ticket.requester.name ?? email, type: "client" } as const;
    const message = createMessageEvent(author, { text: getText(await readJson(c), "text") });
    // The status is set along with the message, so a customer's reply opens the ticket again
    // whatever its status was.
    updateTicket(backend, ticket, { message, author, changes: { status: "open" } });
    return answer(c, { event_id: message.ID });
  });
  /** The e-mails that the customer has sent and received. */
  door.get("/tickets/:id", (c) => {
    const { status, subject, events } = findTicket(backend, c.req.param("id"));
    // Keeps what the customer could see: private messages and events of other types yield an empty
    // array, which `flatMap` drops. A public agent message, a private note and a client message
    // thus become two entries, from "agent" and "customer". Every author who is not an agent
    // counts as the customer.
    const messages = events.flatMap((event) =>
      event.type === "message" && !event.message.isPrivate
        ? [{ from: event.author.type === "agent" ? "agent" : "customer", text: event.message.text }]
        : [],
    );
    return answer(c, { status, subject, messages });
  });
}
