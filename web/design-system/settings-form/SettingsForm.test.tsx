/*
 * Tests how the settings form treats edits during a save, after a failure, when saved data changes
 * elsewhere and when the user leaves. A small store holds the saved values and the test changes it
 * by hand, while a deferred promise decides when the save ends. This lets each test set the order
 * of typing, new data and the end of the request. A memory router provides the second page to
 * leave for.
 */
import { createMemoryRouter, Link, RouterProvider, useNavigate } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { z } from "zod";
import { create } from "zustand";
import { deferred } from "@/foundation/async/promise-utils";
import { TextField } from "../form/bound-fields";
import { requiredText } from "../form/field-schemas";
import { useSchemaForm } from "../form/use-schema-form";
import { Page } from "../page/Page";
import { useToastStore } from "../toast/toasts";
import { SettingsForm } from "./SettingsForm";

/**
 * Only the name is required; the city takes any text and so never blocks a save.
 */
const schema = z.object({ name: requiredText("Enter a name."), city: z.string() });
/**
 * Holds what counts as saved. Setting it from a test renders the form with new saved values, as if
 * the data had been loaded again.
 */
const useSaved = create(() => ({ name: "Alder", city: "Oslo" }));

/**
 * Subscribes to the saved values and passes them to the form. The Help link changes only the
 * search parameters, the back link the path.
 */
function Store({ onSubmit, leaveWhenDone }: { onSubmit: () => unknown; leaveWhenDone: boolean }) {
  const form = useSchemaForm({ schema, saved: useSaved() });
  const navigate = useNavigate();
  return (
    <div style={{ height: 400 }}>
      <Page title="Store" back={{ to: "/list", label: "Back" }} actions={<Link to="?help">Help</Link>}>
        <SettingsForm form={form} onSubmit={onSubmit} onDone={() => leaveWhenDone && navigate("/list")}>
          <TextField control={form.control} name="name" labelText="Name" />
          <TextField control={form.control} name="city" labelText="City" />
        </SettingsForm>
      </Page>
    </div>
  );
}

/**
 * Renders the form on its own route and returns the handles to steer it: the pending request, the
 * submit mock and the router.
 */
async function open({ leaveWhenDone = false } = {}) {
  const request = deferred();
  // Only the first submit waits for the request. A later one returns undefined and so succeeds
  // without waiting.
  const onSubmit = vi.fn().mockReturnValueOnce(request.promise);
  const router = createMemoryRouter([
    { path: "/", element: <Store onSubmit={onSubmit} leaveWhenDone={leaveWhenDone} /> },
    { path: "/list", element: "All stores" },
  ]);
  await render(<RouterProvider router={router} />);
  return { request, onSubmit, router };
}

/**
 * Locators look up their element when they are used, so they can be created before anything is
 * rendered.
 */
const [name, city] = [page.getByLabelText("Name"), page.getByLabelText("City")];
const [save, cancel] = [
  page.getByRole("button", { name: "Save changes" }),
  page.getByRole("button", { name: "Cancel" }),
];
const toasts = () => useToastStore.getState().toasts.map(({ content }) => content);

// Both stores live outside the components and would carry toasts and saved values over into the
// next test.
beforeEach(() => {
  useToastStore.setState({ toasts: [] });
  useSaved.setState(useSaved.getInitialState());
});

// "Oslo" is the harder case: it equals the value saved at first, but by the end of the save
// "Bergen" is the saved one, so going back to "Oslo" is an edit again.
test.each(["Bergen sentrum", "Oslo"])("%s, typed during a save, stays and is still to be saved", async (typed) => {
  const { request, onSubmit } = await open();
  await expect.element(save).not.toBeInTheDocument();
  await city.fill("Bergen");
  await save.click();
  // A disabled Cancel button shows that the save is under way, so the typing below surely happens
  // during it.
  await expect.element(cancel).toBeDisabled();
  await city.fill(typed);
  // The new saved value arrives before the request ends, and neither of the two may overwrite what
  // was typed meanwhile.
  useSaved.setState({ city: "Bergen" });
  request.resolve();
  await expect.element(cancel).toBeEnabled();
  await expect.element(city).toHaveValue(typed);
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({ name: "Alder", city: "Bergen" }, expect.anything());
  expect(toasts()).toEqual(["Changes saved."]);

  // Cancel goes back to the value from the latest save, not to the "Oslo" that the form was opened
  // with.
  await cancel.click();
  await expect.element(city).toHaveValue("Bergen");
  await expect.element(save).not.toBeInTheDocument();
  await expect.element(city).toHaveFocus();
});

test("a failed save keeps the edits, and a change from elsewhere replaces only unedited fields", async () => {
  const { request, onSubmit } = await open();
  await name.fill("Moss");
  await save.click();
  await expect.element(cancel).toBeDisabled();
  request.reject(new Error("Offline"));
  await expect.poll(toasts).toEqual(["Couldn't save changes."]);

  // Both saved values change. The city was not edited and follows, while the edited name stays
  // "Moss" instead of becoming "Birch", as the last submit shows.
  useSaved.setState({ name: "Birch", city: "Bergen" });
  await expect.element(city).toHaveValue("Bergen");
  await name.click();
  // Enter in a text field submits the form, here for the second time, so the mock lets it succeed.
  await userEvent.keyboard("{Enter}");
  await expect.element(save).not.toBeInTheDocument();
  expect(onSubmit).toHaveBeenLastCalledWith({ name: "Moss", city: "Bergen" }, expect.anything());
});

test("asks before leaving changes behind, but not for other search parameters", async () => {
  const { router } = await open();
  await city.fill("Bergen");
  // Leads to the same path with another search, so it has to go through with the edit still
  // unsaved and without a question.
  await page.getByText("Help").click();
  await expect.poll(() => router.state.location.search).toBe("?help");
  await page.getByRole("link", { name: "Back" }).click();
  // The back link leads to another path, and the navigation goes on only after this confirmation.
  await page.getByRole("button", { name: "Discard changes" }).click();
  await expect.element(page.getByText("All stores")).toBeVisible();
});

// The store still holds "Oslo" here, so the form must count the edit as saved from the submit
// alone, before onDone navigates. Otherwise the question about unsaved changes would block the
// way.
test("leaves without asking right after a save", async () => {
  const { request } = await open({ leaveWhenDone: true });
  await city.fill("Bergen");
  await save.click();
  request.resolve();
  await expect.element(page.getByText("All stores")).toBeVisible();
});
