/*
 * Replaces the system's dialogs with state that code can read and answer. An asynchronous box
 * waits in `openBox` until its `answer` is called, and `boxChanges` reports both its opening and
 * its closing. A blocking box cannot wait, so it takes its answer from `plannedAnswers`.
 */
import { EventEmitter } from "node:events";
import type { MessageBoxOptions } from "electron";

interface MessageBox extends MessageBoxOptions {
  answer: (button: number) => void;
}

/** The box that the user has to answer now. */
export const openBox: { current: MessageBox | null } = { current: null };
export const boxChanges = new EventEmitter<{ change: [] }>();
/** Preset answers for blocking message boxes. */
export const plannedAnswers: string[] = [];
export const syncBoxes: string[] = [];

/** The options come last, after the window that the box belongs to. */
const getOptions = (parameters: unknown[]) => parameters.at(-1) as MessageBoxOptions;

export const dialog = {
  showErrorBox: (title: string, content: string) => console.error(`${title}\n${content}`),
  showMessageBox(...parameters: unknown[]): Promise<{ response: number; checkboxChecked: boolean }> {
    return new Promise((resolve) => {
      openBox.current = {
        ...getOptions(parameters),
        answer(response) {
          // Cleared before the event, so that listeners find no open box.
          openBox.current = null;
          boxChanges.emit("change");
          resolve({ response, checkboxChecked: false });
        },
      };
      boxChanges.emit("change");
    });
  },
  showMessageBoxSync(...parameters: unknown[]): number {
    const { message, buttons = [], cancelId = 0 } = getOptions(parameters);
    syncBoxes.push(message);
    // Takes the oldest plan first. With the buttons "Save" and "Discard", a planned "Discard"
    // returns 1; without a plan the result is `cancelId`, or 0.
    const answer = plannedAnswers.shift();
    return answer === undefined ? cancelId : buttons.indexOf(answer);
  },
} satisfies Pick<Electron.Dialog, "showErrorBox" | "showMessageBox" | "showMessageBoxSync">;
