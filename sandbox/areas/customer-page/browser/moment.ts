/*
 * Books a plant doctor call from the page's form by calling the widget that embeds the page.
 */
import { connectToParent } from "@/foundation/frame-channel/connect-to-parent";

const form = document.querySelector("form");
const widget = await connectToParent();

async function book(answers: FormData): Promise<void> {
  const [plant, time] = [String(answers.get("plant")), String(answers.get("time"))];
  await widget.call("setAttributes", { plant_doctor_call: time });
  await widget.call("sendMessage", { text: `I booked a call about my ${plant}: ${time}.` });
  await widget.call("close");
}

// This runs only after the connection above has resolved, because a booking needs the widget to
// call.
form?.querySelector("button")?.removeAttribute("disabled");
form?.addEventListener("submit", (event) => {
  event.preventDefault();
  book(new FormData(form)).catch((error: Error) => form.querySelector("[role=alert]")?.replaceChildren(error.message));
});
await widget.call("setTitle", document.title);
