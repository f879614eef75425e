/*
 * Gives the mock providers their shared parts: routes under `/outside/<name>`, the frame of a
 * page, and the controls of its form. A provider builds a form from the controls and passes it as
 * `content`. The names and values of the controls are what the form posts, so they must agree with
 * the body schema of the endpoint that receives it.
 */
import { html } from "hono/html";
import { createPublicApi } from "../../core/endpoint";
import { describeError } from "../../core/service";
import hostedStyle from "../../pages/hosted-app.css?raw";
import { type Markup, renderPage } from "../../pages/page";
import providerStyle from "./provider-page.css?raw";

/** The pages of a mock provider, under `/outside/<name>`. */
export const createProviderPages = (name: string) =>
  createPublicApi({ basePath: `/outside/${name}`, describeError, isUnobserved: true });

export const renderProviderPage = (provider: string, title: string, content: Markup, script?: string): Markup =>
  renderPage({
    title,
    script,
    style: hostedStyle + providerStyle,
    body: html`<main class="card">
<p class="quiet">${provider}</p>
<h1>${title}</h1>
${content}
</main>`,
  });

/** The buttons of a consent form, which send `decision`. */
export const renderDecision = (allow: string, deny: string): Markup => html`<div class="buttons">
<button name="decision" value="allow">${allow}</button>
<button name="decision" value="deny" class="plain">${deny}</button>
</div>`;

/**
 * Choices with the same `name` form a group: radio buttons send one value, checkboxes one for each
 * tick.
 */
export const renderChoice = (type: "radio" | "checkbox", name: string, value: string, label: string, isOn: boolean) =>
  html`<label class="choice"><input type="${type}" name="${name}" value="${value}" ${isOn ? "checked" : ""}> ${label}</label>`;
