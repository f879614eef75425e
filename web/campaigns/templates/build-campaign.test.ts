/*
 * Checks that templates turn into valid campaigns and that defaults fill in where there is no
 * template. The first group runs over the real catalogue, so a new or changed template is tested
 * without further work here. The later groups use fixed inputs and look at single fields.
 */
import { describe, expect, test, vi } from "vitest";
import { CampaignUseCase } from "@/services/configuration/greetings/greetings.types";
import { toCampaignEditorForm } from "../editor/form/editor-form";
import { getFormErrors } from "../editor/form/editor-schema";
import { buildCampaignFromTemplate, buildTemplatePreviewCampaign } from "./build-campaign";
import type { CampaignTemplate } from "./campaign-template.types";
import { getCampaignTemplates, getCategoryTemplates, getUseCaseTemplate, TAB_CATEGORIES } from "./template-catalogue";

// Imports are hoisted above this call, so only code that reads the location when it is called sees
// the stub.
vi.stubGlobal("location", new URL("https://app.example/app/"));

/**
 * Takes a template through campaign and editor form to the paths of its invalid fields. An empty
 * array means that it can be published.
 */
const getErrors = (template: CampaignTemplate) =>
  Object.keys(getFormErrors(toCampaignEditorForm(buildTemplatePreviewCampaign(template, "0"))));

describe("the catalogue", () => {
  test.each(Object.values(CampaignUseCase))("%s has a template that can be published as it is", (useCase) => {
    const template = getUseCaseTemplate(useCase);
    // A use case without a template gives undefined here, which fails too.
    expect(template && getErrors(template)).toEqual([]);
  });

  test("a campaign from such a template counts as the one that the opportunities would launch", () => {
    const template = getUseCaseTemplate("USE_CASE_REINFORCE_TRUST");
    expect(template && buildTemplatePreviewCampaign(template, "0").useCase).toBe("USE_CASE_REINFORCE_TRUST");
    expect(buildCampaignFromTemplate({ type: "normal" })).not.toHaveProperty("useCase");
  });

  test("the editor asks only for the links and phone numbers that a template can't know", () => {
    for (const template of getCampaignTemplates()) {
      // Buttons of the types Message, Url and Phone give the paths with index 1 and 2, as flatMap
      // drops the empty array of the first. A template without a definition would give undefined
      // and fail.
      const unknown = template.definition?.buttons.flatMap(({ type }, index) =>
        ["Url", "Moment", "Phone"].includes(type) ? `card.element.buttons.${index}.value` : [],
      );
      // The second argument names the template in a failure.
      expect(getErrors(template), template.id).toEqual(unknown);
    }
  });

  test("the tabs list every template once", () => {
    // Not deduplicated, so a template listed in two tabs fails the test. The order has to match
    // the catalogue's as well.
    const ids = TAB_CATEGORIES.flatMap(getCategoryTemplates).map(({ id }) => id);
    expect(ids).toEqual([...new Set(getCampaignTemplates().map(({ id }) => id))]);
  });
});

describe("without a template", () => {
  const texts = { translatedMessage: "Hello", translatedButton: "Chat" };

  test("a recurring campaign takes the given texts", () => {
    // The button gets its text as its value too, as no other value is given.
    expect(buildCampaignFromTemplate({ type: "normal", ...texts, isIntentEnabled: true })).toMatchObject({
      name: "New recurring campaign",
      timeOnPage: 13,
      message: "Hello",
      richGreetingData: { elements: [{ title: "Hello", buttons: [{ text: "Chat", value: "Chat" }] }] },
      rules: [{ type: "intent-custom-variable" }],
    });
  });

  test("an announcement is active, unscheduled and has no message", () => {
    // The same texts go in as above, so the missing message comes from the type alone.
    const campaign = buildCampaignFromTemplate({ type: "announcement", ...texts });
    expect(campaign).toMatchObject({ name: "New one-time campaign", timeOnPage: 20, isActive: true, activeUntil: "" });
    expect(campaign).not.toHaveProperty("message");
  });
});

describe("from a template", () => {
  const template: CampaignTemplate = {
    id: "sale",
    name: "Sale",
    shortDescription: "",
    category: "announcements",
    duration: 2,
    addon: null,
    definition: {
      messageType: "announcement",
      templateType: "card",
      titlePlaceholder: "Half price",
      buttons: [
        { type: "Message", text: "Ask", role: "primary" },
        { type: "Moment", text: "Look", value: "https://shop.example", role: "default", momentSize: "tall" },
      ],
    },
  };

  test("the content is filled in, and the last day runs to its end", () => {
    const today = new Date(new Date().setHours(0, 0, 0, 0));
    // The first day counts: with today at 1 March 00:00 and a duration of 2, setDate gives 3 March
    // 00:00, and one millisecond less is the end of 2 March. Today is copied first because setDate
    // changes its object. Counting in calendar days also holds when the clocks change.
    const end = new Date(new Date(today).setDate(today.getDate() + 2) - 1);
    expect(buildTemplatePreviewCampaign(template, "3")).toMatchObject({
      groupId: "3",
      message: "Half price",
      addon: null,
      timeOnPage: 0,
      activeFrom: today.toISOString(),
      activeUntil: end.toISOString(),
      richGreetingData: {
        template_id: "cards",
        elements: [
          {
            buttons: [
              { postback_id: "button_0", type: "message", value: "Ask" },
              { postback_id: "button_1", type: "webview", value: "https://shop.example", momentSize: "tall" },
            ],
          },
        ],
      },
    });
  });

  // The trigger needs the widget: 1 becomes 0 when it is off. An explicit 0 is kept with the
  // widget on, and only an undefined value defaults to 1.
  test.each([
    [1, false, 0],
    [0, true, 0],
    [undefined, true, 1],
  ] as const)("offline trigger %s with the continuous widget %s gives %s", (triggerWhenOffline, isOn, expected) => {
    const campaign = buildTemplatePreviewCampaign({ ...template, triggerWhenOffline }, "0", isOn);
    expect(campaign.triggerWhenOffline).toBe(expected);
  });
});
