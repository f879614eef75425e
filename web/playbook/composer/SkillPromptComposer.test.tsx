/*
 * Drives the composer in a real browser with mouse and keyboard, and judges it by the prompt it
 * submits. Each test opens a new composer, edits it and presses Enter; because the text stays
 * after submitting, one test can check several edits in a row. Tokens in the expected prompts show
 * where a chip is, and plain words show where there is only text.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { toPromptToken } from "@/services/skill-builder/prompt-tokens";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { renderScreen } from "@/testing/render-screen";
import { SkillPromptComposer, type SkillPromptComposerHandle } from "./SkillPromptComposer";

const ENDED = toPromptToken("trigger", "QUINTARO_CHAT_ENDED");
const STARTED = toPromptToken("trigger", "QUINTARO_CHAT_STARTED");
const TAGS = toPromptToken("task", "FERNHOLT_ADD_TAGS_TO_TICKET");

const onSubmit = vi.fn<(prompt: string) => void>();
const composer = { current: null as SkillPromptComposerHandle | null };
const field = page.getByRole("textbox", { name: "Describe your skill" });
const item = (name: string | RegExp) => page.getByRole("menuitem", { name });
const chip = (name: string) => field.getByText(name, { exact: true });

/**
 * The padding leaves free space above the field, both for menus and for a click that lands beside
 * it.
 */
async function open(skillKind: SkillModeKind = SkillModeKind.Workspace) {
  await renderScreen(
    <div style={{ padding: "300px 20px 0" }}>
      <SkillPromptComposer ref={composer} skillKind={skillKind} isExpanded showKeywordSuggestions onSubmit={onSubmit} />
    </div>,
  );
  await field.click();
}

/** Submits the prompt, which stays in the composer. */
async function expectPrompt(prompt: string) {
  await userEvent.keyboard("{Enter}");
  // Looks at the last call only, and polls because the menus and the editor may still be catching
  // up.
  await expect.poll(() => onSubmit.mock.lastCall?.[0]).toBe(prompt);
}

// Otherwise a prompt submitted by the previous test could satisfy the first check of the next one.
beforeEach(() => void onSubmit.mockClear());

test("takes what is typed after a click beside it", async () => {
  await open();
  await userEvent.click(document.body, { position: { x: 10, y: 10 } });
  await expect.element(field).not.toHaveFocus();
  await userEvent.keyboard("When it rains");
  await expectPrompt("When it rains");
});

test("a slash offers triggers and actions, of which each is one character of the text", async () => {
  await open();
  await userEvent.keyboard("When /");
  await item("Quintaro").hover();
  await item("Chat started").click();
  await expect.element(chip("Chat started")).toBeVisible();
  // The words match across the action's name and its provider. Enter then takes the first match,
  // which is adding tags and not removing them.
  await userEvent.keyboard("/tags fern");
  await expect.element(item(/^Remove tags/)).toBeVisible();
  await userEvent.keyboard("{Enter}!");
  // No spaces were typed after the two chips: inserting a chip brings one along.
  await expectPrompt(`When ${STARTED} ${TAGS} !`);

  // Three steps left pass the "!", the space and the whole tags chip. Backspace then removes the
  // space between the chips, and the "-" takes its place.
  await userEvent.keyboard("{ArrowLeft}{ArrowLeft}{ArrowLeft}{Backspace}-");
  await expectPrompt(`When ${STARTED}-${TAGS} !`);
  // One Delete and one Backspace each take out a whole chip, and the undo below brings back only
  // the last one removed.
  await userEvent.keyboard("{Delete}{ArrowLeft}{Backspace}");
  await expectPrompt("When - !");
  await userEvent.keyboard("{Control>}z{/Control}");
  await expectPrompt(`When ${STARTED}- !`);

  await chip("Chat started").click();
  await item("Chat ended").click();
  await expect.element(chip("Chat ended")).toBeVisible();
  await expectPrompt(`When ${ENDED}- !`);

  // Selects just the chip before the caret, so Enter opens its menu instead of submitting.
  await userEvent.keyboard("{Shift>}{ArrowLeft}{/Shift}{Enter}");
  await item("Chat started").click();
  await expectPrompt(`When ${STARTED}- !`);
});

test("a pasted prompt has chips but no formatting, and no trigger where none is allowed", async () => {
  await open(SkillModeKind.AiAgent);
  await userEvent.keyboard("/");
  await expect.element(item("Fernholt")).toBeVisible();
  await expect.element(page.getByRole("tab", { name: "Triggers" })).not.toBeInTheDocument();
  await userEvent.keyboard("{Escape}{Backspace}");
  const clipboardData = new DataTransfer();
  // The Windows line break becomes a single one. The trigger's token turns into its plain name, as
  // this kind of skill allows no triggers, while the action stays a chip.
  clipboardData.setData("text/plain", `a\r\n${ENDED} ${TAGS}`);
  clipboardData.setData("text/html", "<b>a</b>");
  field.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  await expectPrompt(`a\nChat ended ${TAGS}`);
});

test("the sentence goes on with what is suggested", async () => {
  await open();
  const suggest = (title: string) => page.getByRole("group", { name: title }).getByRole("button").first();
  await userEvent.keyboard("when");
  await suggest("Pick a trigger").click();
  await suggest("Pick an action").click();
  await expect.element(suggest("Add an action")).toBeVisible();
  await userEvent.keyboard("stop{Enter}");
  // Reduces each token to its kind, so the test doesn't depend on which items are suggested first.
  const words = onSubmit.mock.lastCall?.[0].replace(/\$\{(\w+):\w+\}/g, "<$1>");
  expect(words).toBe("when <trigger> then <action> stop");
  expect(page.getByRole("group").elements()).toHaveLength(0);
});
