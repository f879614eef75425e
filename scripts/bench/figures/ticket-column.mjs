import { measureTicketList } from "../tickets.mjs";

export { slowDownInput as slowDown } from "../lists.mjs";

/** @param {import("../app.mjs").App} app */
export const measure = (app) => measureTicketList(app, "Column layout");
