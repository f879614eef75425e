/*
 * Drives the reply box in a browser against the sandbox, and checks what text refinements and
 * reply suggestions do to the agent's draft. Each test begins with `openTickets`, which starts two
 * tickets, shows ada's and clicks into the box. Requests are made to fail or are held back where
 * the state in between matters. The results are read from the box, from the payloads the sandbox
 * has recorded, or from what the ticket has received.
 */
import { Link, useParams } from "react-router";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { holdRequests } from "@/testing/hold-requests";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { TicketReplyBox } from "./TicketReplyBox";

const editable = page.getByTestId("message-box");
const button = (name: string) => page.getByRole("button", { name, exact: true });
const card = button("Use response");
/**
 * Reads the first block alone, so that whatever stands below it in the box doesn't disturb the
 * comparison.
 */
const getFirstLine = () => editable.element().firstElementChild?.textContent;

/**
 * The box has no `key`, so a click on a link hands the same instance another `ticketID` instead of
 * mounting a new one. That is the case in which a late response could reach the wrong draft.
 */
function Screen({ ids }: { ids: Record<string, string> }) {
  return (
    <>
      <nav style={{ height: 300 }}>
        {Object.entries(ids).map(([name, id]) => (
          <Link key={id} to={`/${id}`}>
            {name}
          </Link>
        ))}
      </nav>
      <TicketReplyBox ticketID={useParams().id ?? ""} />
    </>
  );
}

async function openTickets(options: Parameters<typeof openWorkspace>[0] = {}) {
  await openWorkspace(options);
  const start = async (name: string) =>
    (await sandbox.startTicket({ from: `${name}@mail.example`, name, text: "Can I return a plant?" })).ticket_id;
  const ids = { ada: await start("ada"), bob: await start("bob") };
  await renderScreen([{ path: "/:id", element: <Screen ids={ids} /> }], { at: `/${ids.ada}` });
  await expect.element(button("Reply Suggestions")).toBeVisible();
  await focusStart();
  return ids;
}

async function focusStart(): Promise<void> {
  // A plain click would land in the middle of the box; this one aims at its first line.
  await editable.click({ position: { x: 200, y: 8 } });
}

async function switchTo(name: string): Promise<void> {
  // Waiting for the customer's address keeps the next keystrokes from going to the ticket that is
  // being left.
  await page.getByRole("link", { name, exact: true }).click();
  await expect.element(page.getByText(`${name}@mail.example`)).toBeVisible();
}

async function refine(label: string): Promise<void> {
  await button("Refine message").click();
  await page.getByRole("menuitem", { name: label }).click();
}

test("a refinement that is chosen first blocks sending, and survives a failure with its text", async () => {
  await openTickets();
  await refine("Correct grammar");
  await expect.element(editable).toHaveFocus();
  // Only the first request fails: Enter meets the failure, and the later click on the hint gets a
  // real answer.
  await sandbox.setFaults({ fail: [{ match: "textRefinements", times: 1 }] });
  await userEvent.keyboard("i dont know");
  await expect.element(button("Send as Pending")).toBeDisabled();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Text refinement failed. Try again.")).toBeVisible();
  expect(getFirstLine()).toBe("i dont know");
  await button("Enter to refine").click();
  await expect.poll(getFirstLine).toBe("I don't know.");
  await expect.element(button("Send as Pending")).toBeEnabled();
  await expect.element(editable).toHaveFocus();
});

test("the agent writes on behind a text that was refined from the toolbar", async () => {
  await openTickets();
  await userEvent.keyboard("thx");
  await refine("Correct grammar");
  await expect.poll(getFirstLine).toBe("Thanks.");
  await expect.element(editable).toHaveFocus();
  // There is no click before this, so the text ends up in the right place only if the caret was
  // left behind the refined text.
  await userEvent.keyboard(" Bye!");
  expect(getFirstLine()).toBe("Thanks. Bye!");
});

test("the hint of a chosen refinement gives way to the pickers", async () => {
  await openTickets();
  await refine("Correct grammar");
  await expect.element(editable).toHaveFocus();
  const hint = button("Enter to refine");
  await userEvent.keyboard("i dont know ");
  for (const trigger of ["/", "#"]) {
    await expect.element(hint).toBeVisible();
    await userEvent.keyboard(trigger);
    await expect.element(hint).not.toBeInTheDocument();
    // Takes the trigger out again, so that the second round starts from the same text as the
    // first.
    await userEvent.keyboard("{ArrowRight}{Backspace}");
  }
  await expect.element(hint).toBeVisible();
  // Choosing a refinement and opening the pickers must not send a request by themselves.
  expect(await sandbox.getPayloads("textRefinements")).toEqual([]);
});

test("the action picker refines the text without its own command", async () => {
  await openTickets();
  await userEvent.keyboard("thx /more formal");
  await page.getByRole("option", { name: /More formal/ }).click();
  // The space typed before the slash may stay, hence the `trim`.
  await expect.poll(() => getFirstLine()?.trim()).toBe("Thank you.");
});

test("the bar above a selection refines only that passage", async () => {
  await openTickets({ environment: "labs" });
  // Four steps back from the end of "ok. thx" select " thx" with its leading space. The result
  // must keep that space as well as "ok.".
  await userEvent.keyboard("ok. thx{Shift>}{ArrowLeft>4/}{/Shift}");
  await button("Refine text").click();
  await page.getByRole("menuitem", { name: "More formal" }).click();
  await expect.poll(getFirstLine).toBe("ok. Thank you.");
});

test("the shortcut that adds a suggestion doesn't send the draft while the suggestion loads", async () => {
  const { ada } = await openTickets();
  const release = holdRequests(/reply-suggestions/);
  await userEvent.keyboard(" Hi Ada,");
  await expect.element(button("Send as Pending")).toBeEnabled();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await release();
  await expect.element(card).toBeVisible();
  // The early shortcut isn't made up for when the suggestion arrives: the card is offered, but the
  // text stays as typed.
  expect(getFirstLine()).toBe("Hi Ada,");
  expect((await sandbox.getTicket(ada)).received).toEqual([]);
});

test("late responses never reach another ticket, and a suggestion waits in its own", async () => {
  const { ada } = await openTickets();
  const release = holdRequests(/textRefinements|reply-suggestions/);
  await userEvent.keyboard(" thx");
  await refine("Correct grammar");
  await switchTo("bob");
  await focusStart();
  // The same text as in ada's ticket: a refinement applied to the wrong one would show, as "thx"
  // becomes "Thanks.".
  await userEvent.keyboard("thx");
  await release();
  expect(getFirstLine()).toBe("thx");
  await expect.element(card).not.toBeInTheDocument();

  await switchTo("ada");
  await expect.element(card).toHaveTextContent("Hi ada,");
  await focusStart();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  // The leading "thx" shows that the late refinement wasn't applied in ada's ticket either, while
  // the suggestion was kept for it.
  await expect.element(editable).toHaveTextContent(/^thxHi ada,.*30 days/);
  expect((await sandbox.getTicket(ada)).received).toEqual([]);
  await button("Send as Pending").click();
  await expect
    .poll(() => sandbox.getPayloads("knowledge-events"))
    .toMatchObject([{ data: { agent_response: expect.stringContaining("30 days") } }]);
});
