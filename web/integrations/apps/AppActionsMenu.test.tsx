/*
 * Renders the app overview route as a ticket agent and follows the uninstall action to the dialog
 * that names the permitted teammates.
 */
import { expect, test } from "vitest";
import { openWorkspace, renderScreen, routeOf, Teammate } from "@/testing/render-screen";
import * as overview from "./app-overview.route";

test("somebody who may not uninstall applications learns who may, also without chats", async () => {
  await openWorkspace({ as: Teammate.TicketAgent });
  const { getByRole } = await renderScreen([routeOf("/apps/:slug", overview)], { at: "/apps/delivery-planner" });
  await getByRole("button", { name: "Application actions" }).click();
  await getByRole("menuitem", { name: "Uninstall" }).click();
  // The list's text content joins its items without a separator, hence the run-together names.
  await expect.element(getByRole("dialog").getByRole("list")).toHaveTextContent("Nora LindqvistTom Becker");
});
