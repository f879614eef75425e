/*
 * Embeds the chat widget on pages whose main element asks for it, and posts the samples form in
 * the background, with the outcome shown in the form's status element.
 */
import { embedWidget } from "@/widget/host-page/embed-widget";
import { request } from "./customer-api";

const PHONE_WIDTH = 480;

if (document.querySelector("main")?.dataset.hasWidget === "true") {
  const page = { url: location.href, title: document.title };
  embedWidget(`/customer/widget${location.search}`, { page, mobile: window.innerWidth <= PHONE_WIDTH });
}

const samples = document.querySelector<HTMLFormElement>("#samples");
samples?.addEventListener("submit", (event) => {
  event.preventDefault();
  const showStatus = (text: string) => samples.querySelector("[role=status]")?.replaceChildren(text);
  // The kind is the value of the button that submitted the form.
  request("shop/samples", { kind: event.submitter?.getAttribute("value") }).then(
    () => showStatus("Sent. It's in your chat."),
    (error: Error) => showStatus(error.message),
  );
});
