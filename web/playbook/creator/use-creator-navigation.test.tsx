/*
 * Drives the creator's navigation hooks through a rendered app and checks the URL and history
 * state that result. A screen without output hands the hooks' functions to module variables, which
 * the tests call as a dialog or button would. The expectations poll, since a navigation may finish
 * after the call returns.
 */
import { expect, test } from "vitest";
import { renderInApp } from "@/testing/render-in-app";
import { useCloseCreatorInspector, useCloseCreatorModal, useCreatorNavigation } from "./use-creator-navigation";

let creator: ReturnType<typeof useCreatorNavigation>;
let closeModal: () => void;
let closeInspector: () => void;

function Screen() {
  creator = useCreatorNavigation();
  closeModal = useCloseCreatorModal();
  closeInspector = useCloseCreatorInspector();
  return null;
}

const FROM = "from=%2Finbox%2Ftickets%2Fall%2F7";

async function open(at: string, path = "/playbook/:id/*") {
  const { router } = await renderInApp(<Screen />, { at, path });
  // Without a second argument the entry must have no state, so a canReturn left behind fails the
  // check.
  const expectLocation = (url: string, state: unknown = null) =>
    expect
      .poll(() => {
        const { pathname, search, state: current } = router.state.location;
        return [pathname + search, current ?? null];
      })
      .toEqual([url, state]);
  return { router, expectLocation };
}

test("a dialog opened within the creator closes by going back, also after the workflow has got its ID", async () => {
  const { expectLocation } = await open(`/playbook/new?${FROM}`);
  creator.openPublish();
  await expectLocation(`/playbook/new/publish?${FROM}`, { canReturn: true });
  // The ID replaces the dialog's history entry and adds none, so one step back still reaches the
  // entry before it.
  creator.replaceWorkflowId("w1");
  await expectLocation(`/playbook/w1/publish?${FROM}`, { canReturn: true });
  closeModal();
  await expectLocation(`/playbook/new?${FROM}`);
});

test("a dialog opened from elsewhere closes to its workflow, and the creator to where it was opened", async () => {
  // This entry was not made by openExecute, so it has no canReturn and closing goes to a path
  // instead of back.
  const { expectLocation } = await open(`/playbook/w1/execute?${FROM}`);
  closeModal();
  await expectLocation(`/playbook/w1?${FROM}`);
  creator.toExecution("w1");
  await expectLocation(`/playbook/w1/executions?${FROM}`);
  creator.exit();
  await expectLocation("/inbox/tickets/all/7");
});

test("a panel beside a run closes to the run, and a bad origin leads to the playbook", async () => {
  const { expectLocation } = await open(
    "/playbook/w1/executions/r1/details?from=//evil.example",
    "/playbook/:id/executions/:execution/*",
  );
  closeInspector();
  await expectLocation("/playbook/w1/executions/r1?from=//evil.example");
  creator.exit();
  await expectLocation("/playbook");
});
