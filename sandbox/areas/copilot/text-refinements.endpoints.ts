/*
 * Rewrites a text through `refineText` for two APIs that differ in shape. The ruxo routes each
 * stand for a kind of refinement and answer with an array holding one text, while the fernholt
 * route takes the kind from its body and answers with an object. They share the schemas below, so
 * an empty text or one above 5000 characters is refused alike.
 */
import { z } from "zod";
import { wire } from "../../core/endpoint";
import { forbidden } from "../../core/service-error";
import { fernholtApi } from "../../services/fernholt";
import { ruxoApi } from "../../services/ruxo";
import { refineText } from "./refine-text";

const PATH = "/nlp-gateway/v3/text-refinements";

const input = z.string().min(1).max(5000);
/**
 * The options of this enum and the next are spread into the fernholt schema too, so a value added
 * here widens both APIs and has to be one that `refineText` takes.
 */
const action = z.enum(["correctGrammar", "expand", "shorten"]);
const sentiment = z.enum(["friendly", "formal", "empathetic"]);

export const endpoints = [
  ruxoApi.post(`${PATH}/action`, {
    body: z.object({ input, action }),
    response: wire<string[]>(),
    handle: ({ body }) => [refineText(body.action, body.input)],
  }),

  ruxoApi.post(`${PATH}/sentiment`, {
    body: z.object({ input, sentiment }),
    response: wire<string[]>(),
    handle: ({ body }) => [refineText(body.sentiment, body.input)],
  }),

  ruxoApi.post(`${PATH}/enhance`, {
    body: z.object({ input }),
    response: wire<string[]>(),
    handle: ({ body }) => [refineText("enhance", body.input)],
  }),

  fernholtApi.post("/v1/textRefinements", {
    body: z.object({ input, action: z.enum([...action.options, ...sentiment.options, "enhance"]) }),
    response: wire<{ text: string }>(),
    handle({ workspace, body }) {
      // Thrown before any refining, so a workspace without the setting gets the error and no text.
      if (!workspace.helpDesk.license.settings.textEnhancements) throw forbidden("Text refinement is turned off");
      return { text: refineText(body.action, body.input) };
    },
  }),
];
