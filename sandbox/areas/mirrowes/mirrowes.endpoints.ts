/*
 * Serves the bot builder's page and the API behind it. The first route delivers the HTML with the
 * script in it; the others read and change the stories, channels, knowledge and triggers, and
 * share one access check. Stories and their channels live in `workspace.mirrowes`, and handlers
 * edit the stored objects in place and return them, so the list and the single answers agree.
 */
import { z } from "zod";
import type { MirroweChannel, MirroweKnowledge, MirroweStory } from "@/services/mirrowe/mirrowe.types";
import { isMirroweTriggerShortcut, MIRROWE_TRIGGER_OPTIONS } from "@/services/mirrowe/triggers";
import { createPublicApi, wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { nonBlank } from "../../core/schemas";
import { describeError } from "../../core/service";
import { found, notFound } from "../../core/service-error";
import { renderHostedApp } from "../../pages/render-hosted-app";
import { requireMirroweAccess as authorize, mirroweApi } from "../../services/mirrowe";
import script from "./mirrowe-app.js?raw";

const STORIES = "/zidevaz/stories";

export const endpoints = [
  createPublicApi({ basePath: "/outside/mirrowe-embed", describeError, isUnobserved: true }).get(["/", "/*"], {
    // Every path below the base gets the same page, because the script picks the view from the
    // address. Reloading a story's page therefore works.
    handle: ({ c }) => c.html(renderHostedApp({ application: "mirrowe", title: "Mirrowe", script })),
  }),

  mirroweApi.get(STORIES, {
    authorize,
    response: wire<MirroweStory[]>(),
    handle: ({ workspace }) => workspace.mirrowes,
  }),

  mirroweApi.post(STORIES, {
    authorize,
    body: z.object({ name: nonBlank, trigger: z.string().refine(isMirroweTriggerShortcut) }),
    response: wire<MirroweStory>(),
    status: 201,
    handle({ workspace, body }) {
      // A new story starts with one channel, switched off; its id is what the channel route later
      // needs to switch it on.
      const liveChat: MirroweChannel = { id: newId(), type: "quintaro", name: "Live chat", enabled: false };
      const story = { ...body, id: newId(), version: 2, channels: [liveChat] };
      // New stories go to the front, so the list shows the latest first.
      workspace.mirrowes.unshift(story);
      return story;
    },
  }),

  mirroweApi.put(`${STORIES}/:id`, {
    authorize,
    body: z.object({ name: nonBlank }).partial(),
    response: wire<MirroweStory>(),
    handle({ workspace, params, body }) {
      const story = workspace.mirrowes.find(({ id }) => id === params.id);
      // `found` runs before the assignment, so an unknown id changes nothing. As the body is
      // partial, an empty one returns the story unchanged.
      return Object.assign(found(story, "Story"), body);
    },
  }),

  mirroweApi.delete(`${STORIES}/:id`, {
    authorize,
    handle({ workspace, params }) {
      // Filtering alone would quietly accept an unknown id.
      if (!workspace.mirrowes.some(({ id }) => id === params.id)) throw notFound("Story");
      workspace.mirrowes = workspace.mirrowes.filter(({ id }) => id !== params.id);
    },
  }),

  mirroweApi.patch("/zidevaz/channels/:id", {
    authorize,
    body: z.object({ enabled: z.boolean() }),
    response: wire<MirroweChannel>(),
    handle({ workspace, params, body }) {
      // The path names no story, so the channels of all stories are searched. `flatMap` gathers
      // the stored channel objects themselves, which is why assigning to the match updates its
      // story.
      const channel = workspace.mirrowes.flatMap(({ channels }) => channels).find(({ id }) => id === params.id);
      return Object.assign(found(channel, "Channel"), body);
    },
  }),

  mirroweApi.get("/zidevaz/knowledge", {
    authorize,
    response: wire<MirroweKnowledge[]>(),
    handle: ({ workspace }) => workspace.mirroweKnowledge,
  }),

  mirroweApi.get("/zidevaz/triggers", {
    authorize,
    response: wire<typeof MIRROWE_TRIGGER_OPTIONS>(),
    handle: () => MIRROWE_TRIGGER_OPTIONS,
  }),
];
