import type { Backend } from "../backend";
import { getNumber, getOptionalNumber, getOptionalText, getText } from "../fields";
import { answer, readJson, type Service } from "../services/service";
import { addTicket, createMessageEvent, createTicket, findTicket, updateTicket } from "../workspace/help-desk/tickets";
import { findVisitor, openPage, placeOrder, seeVisitorOff, welcomeVisitor } from "../workspace/visitors";

/** What customers do besides chatting: they look around the shop, order and write e-mails. */
export function defineCustomerCalls(door: Service, backend: Backend): void {
  door.post("/visitors", async (c) => {
    const body = await readJson(c);
    const { id } = welcomeVisitor(backend, {
      url: getText(body, "url"),
      name: getOptionalText(body, "name"),
      email: getOptionalText(body, "email"),
      visits: getOptionalNumber(body, "visits"),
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
    const total = getNumber(await readJson(c), "total");
    return answer(c, placeOrder(backend, findVisitor(backend, c.req.param("id")), total));
  });
  door.delete("/visitors/:id", (c) => {
    seeVisitorOff(backend, findVisitor(backend, c.req.param("id")));
    return answer(c);
  });

  door.post("/tickets", async (c) => {
    const body = await readJson(c);
    const email = getText(body, "from");
    const author = { ID: email, name: email, type: "client" } as const;
    const draft = { text: getOptionalText(body, "text"), richTextHtml: getOptionalText(body, "html") };
    const ticket = createTicket({
      subject: getOptionalText(body, "subject") ?? "",
      requester: { email },
      source: { detailedSource: "email" },
      assignment: { team: { ID: backend.workspace.helpDesk.license.defaultTeamID }, agent: null },
      events: [createMessageEvent(author, draft)],
    });
    const { ID, shortID } = addTicket(backend, ticket);
    return answer(c, { ticket_id: ID, short_id: shortID });
  });
  door.post("/tickets/:id/messages", async (c) => {
    const ticket = findTicket(backend, c.req.param("id"));
    const { email } = ticket.requester;
    const author = { ID: email, name: ticket.requester.name ?? email, type: "client" } as const;
    const message = createMessageEvent(author, { text: getText(await readJson(c), "text") });
    updateTicket(backend, ticket, { message, author, changes: { status: "open" } });
    return answer(c, { event_id: message.ID });
  });
  /** The e-mails that the customer has sent and received. */
  door.get("/tickets/:id", (c) => {
    const { status, subject, events } = findTicket(backend, c.req.param("id"));
    const messages = events.flatMap((event) =>
      event.type === "message" && !event.message.isPrivate
        ? [{ from: event.author.type === "agent" ? "agent" : "customer", text: event.message.text }]
        : [],
    );
    return answer(c, { status, subject, messages });
  });
}
