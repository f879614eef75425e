import { without } from "es-toolkit";
import { useState } from "react";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { MessageListItem } from "./MessageListItem";
import { MessageListItemHeader } from "./MessageListItemHeader";

function Chats() {
  const [names, setNames] = useState(["Ada", "Ben", "Cleo"]);
  return names.map((name) => (
    <MessageListItem key={name} ariaLabel={`Open ${name}`}>
      <MessageListItemHeader
        actions={
          <button type="button" onClick={() => setTimeout(setNames, 100, without(names, name))}>
            Close
          </button>
        }
      >
        {name}
      </MessageListItemHeader>
    </MessageListItem>
  ));
}

test("the row that moves up under the pointer shows its actions", async () => {
  const screen = await render(<Chats />);
  await screen.getByRole("button", { name: "Open Ada" }).hover();
  await screen.getByRole("button", { name: "Close" }).click();
  await expect.element(screen.getByText("Ada")).not.toBeInTheDocument();
  await screen.getByRole("button", { name: "Close" }).click();
  await expect.element(screen.getByText("Ben")).not.toBeInTheDocument();
  await expect.element(screen.getByText("Cleo")).toBeVisible();
});
