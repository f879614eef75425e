/*
 * Checks in a rendered form that ReplyAddressRow shows the default address for an empty value, and
 * that toReplyAddressID separates it from a real record. TeamForm prints the converted value as
 * text for the test to read.
 */
import { expect, test } from "vitest";
import { z } from "zod";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { renderScreen } from "@/testing/render-screen";
import { ReplyAddressRow, toReplyAddressID } from "./ReplyAddressRow";

const schema = z.object({ replyName: z.string(), replyAddressId: z.string() });

function TeamForm() {
  const form = useSchemaForm({ schema, saved: { replyName: "", replyAddressId: "" } });
  return (
    <div>
      <ReplyAddressRow control={form.control} />
      <output data-testid="sent">{toReplyAddressID(form.watch("replyAddressId")) === null ? "null" : "an id"}</output>
    </div>
  );
}

// Picking returns@ first matters: going back to 3910442@ then stores the "default-email" key
// instead of the initial empty string, and that must become null too.
test("a team starts on the default address, which is sent as null", async () => {
  const screen = await renderScreen(<TeamForm />);
  const picker = screen.getByRole("combobox", { name: "Reply address" });
  await expect.element(picker).toHaveTextContent("3910442@");
  for (const [name, sent] of [
    ["returns@", "an id"],
    ["3910442@", "null"],
  ] as const) {
    await picker.click();
    await screen.getByRole("option", { name }).click();
    await expect.element(screen.getByTestId("sent")).toHaveTextContent(sent);
  }
});
