/*
 * Runs the report hooks inside small components on a rendered screen and checks what a user would
 * notice: figures, toasts and a retry button. Each test opens the workspace first. Faults are set
 * before rendering, because rendering already starts the report requests.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { useToastStore } from "@/design-system/toast/toasts";
import { useTotalChatsQuery } from "@/services/reports/total-chats.get";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { useEstimateTarget } from "../targets/use-estimate-target";
import { useSetTarget } from "../targets/use-set-target";
import { toRangeFilters } from "./report-range";
import { useAiAgentQueriesData } from "./use-ai-agent-queries-data";
import { useTextFieldsWarning } from "./use-text-fields-warning";

/**
 * Both ends count, so the range is 30 days long and ends today.
 */
const to = Temporal.Now.plainDateISO("UTC");
const from = to.subtract({ days: 29 });
const listToasts = () => useToastStore.getState().toasts.map(({ content }) => content);

/**
 * Neither target hook is given the query, so the output can change only if they bring the loaded
 * report data up to date themselves.
 */
function Target({ onOutcome }: { onOutcome: (isSaved: boolean) => void }) {
  const query = { timezone: "UTC", filters: toRangeFilters({ from, to }, "UTC"), include_targets: true as const };
  const { data } = useTotalChatsQuery([query]);
  const { setTarget } = useSetTarget();
  const { estimateTarget } = useEstimateTarget();
  return (
    <>
      <output>{data?.[0]?.targets?.total_chats?.value}</output>
      <button type="button" onClick={() => setTarget("total_chats", 777).then(onOutcome)}>
        Save
      </button>
      <button type="button" onClick={() => estimateTarget("total_chats")}>
        Estimate
      </button>
    </>
  );
}

test("a saved or estimated target shows in the reports on screen, and a refused one changes nothing", async () => {
  await openWorkspace();
  // The fault is used up by the first save, so the second click on the same button succeeds.
  await sandbox.setFaults({ fail: [{ match: "set_target", status: 400, times: 1 }] });
  const onOutcome = vi.fn();
  const screen = await renderScreen(<Target onOutcome={onOutcome} />);
  const target = screen.container.querySelector("output");
  // Waits for the loaded target, so that later checks have a known starting value.
  await expect.poll(() => target?.textContent).toBe("20");

  await screen.getByRole("button", { name: "Save" }).click();
  await expect.poll(listToasts).toEqual(["Failed to save target."]);
  // A refused save resolves with false. If it rejected, `then(onOutcome)` would not call the mock
  // at all.
  expect(onOutcome).toHaveBeenCalledExactlyOnceWith(false);
  expect(target?.textContent).toBe("20");

  await screen.getByRole("button", { name: "Save" }).click();
  // The earlier failure toast may still be in the store, hence `toContain` and not an exact list.
  await expect.poll(listToasts).toContain("Target saved.");
  await expect.poll(() => target?.textContent).toBe("777");

  await screen.getByRole("button", { name: "Estimate" }).click();
  await expect.poll(listToasts).toContain("Target calculated and updated.");
  // Both earlier values, 20 and 777, are above 10, so neither can pass for the estimate.
  await expect.poll(() => Number(target?.textContent)).toBeLessThan(10);
});

function AiAgentFigures() {
  const { isPending, error, refetch, aiAgentTotalChatsResult } = useAiAgentQueriesData(from, to, "UTC");
  if (isPending) return null;
  if (!error) return <p>{aiAgentTotalChatsResult.currentRange} chats</p>;
  return (
    <button type="button" onClick={() => void refetch()}>
      Retry
    </button>
  );
}

test("one failed AI agent query is handed to the page, which can fetch again", async () => {
  await openWorkspace();
  await sandbox.setFaults({ fail: [{ match: "chats/ratings", status: 400, times: 1 }] });
  const screen = await renderScreen(<AiAgentFigures />);
  await screen.getByRole("button", { name: "Retry" }).click();
  // The pattern refuses "0 chats", which is what missing totals would show.
  await expect.element(screen.getByText(/^[1-9]\d* chats$/)).toBeVisible();
});

function FormsReport() {
  const [range, setRange] = useState("");
  // The result is a new object on each render, and trimming lets the text change while the range
  // stays the same.
  useTextFieldsWarning({ request: { filters: { from: range.trim(), to: "" } }, text_fields_available: range === "" });
  return <input aria-label="Range" value={range} onChange={({ target }) => setRange(target.value)} />;
}

test("missing text fields are announced once per range", async () => {
  await openWorkspace();
  const screen = await renderScreen(<FormsReport />);
  await screen.getByLabelText("Range").click();
  expect(listToasts()).toEqual([]);
  // Three key presses, but after trimming the range is "a" each time, so one toast is expected.
  await userEvent.keyboard("a  ");
  expect(listToasts()).toEqual(["Text fields data is not available for large time ranges."]);
  // The text is now "a  b", a new range, which warns again.
  await userEvent.keyboard("b");
  expect(listToasts()).toHaveLength(2);
});
