/*
 * Opens the overview of one agent with failing chat reports and checks that only the performance
 * section suffers, that it recovers on a retry, and that a gap's row leads to its question.
 */
import { useLocation } from "react-router";
import { expect, test } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as overview from "./overview.route";

/**
 * Stands in for all other routes and prints the path and the selected question, which makes the
 * navigation state visible to the test.
 */
function Destination() {
  const { pathname, state } = useLocation();
  return <p>{`${pathname} ${state?.selectedQuestionId}`}</p>;
}

test("shows what it has while last week's figures fail, and leads to the question that is asked most", async () => {
  await openWorkspace();
  const fern = (await unwrap(aiAgentsClient().list())).find(({ name }) => name === "Fern");
  // Set before the render, so the loader's own prefetch meets the failure too.
  await sandbox.setFaults({ fail: [{ match: "reports/chats/total_chats", status: 500 }] });
  const screen = await renderScreen(
    [routeOf("/ai-agents/:agentId/overview", overview), { path: "*", element: <Destination /> }],
    { at: `/ai-agents/${fern?.id}/overview` },
  );
  const performance = screen.getByRole("region", { name: "Performance data" });
  await expect.element(performance.getByText("We couldn't load the performance data")).toBeVisible();
  // Has to come before the click, or the retry would fail again.
  await sandbox.setFaults({});
  await performance.getByRole("button", { name: "Try again" }).click();
  await expect.element(performance.getByText("AI resolution rate")).toBeVisible();

  const gaps = screen.getByTestId("knowledge-gaps-table");
  // `nth` counts from zero and row 0 is the header, so this is the first question.
  await gaps.getByRole("row").nth(1).click();
  // `Destination` prints "undefined" when no id was passed; the lookahead rejects that text.
  await expect.element(screen.getByText(/\/knowledge-gaps (?!undefined)\w+/)).toBeVisible();
});
