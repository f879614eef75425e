/*
 * Offers a start for the first skill: a prompt to submit and two drawers of inspiration that can
 * fill it. A drawer hands its text back through the insert function that renderPanel receives. A
 * submitted prompt is tracked first and then carried to the skill builder by navigation.
 */
import { useLocation, useNavigate } from "react-router";
import { buildSkillBuilderPath } from "@/foundation/paths/skill-builder-entry";
import { Book } from "@/icons/lib/Book";
import { TipsAndUpdates } from "@/icons/lib/TipsAndUpdates";
import { track } from "@/services/analytics/analytics.instance";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { useStateProperties } from "../list/use-state-properties";
import { ExampleCatalogueDrawer } from "./ExampleCatalogueDrawer";
import { SkillGuideDrawer } from "./guide/SkillGuideDrawer";
import { type Inspiration, SkillStarter } from "./SkillStarter";

/**
 * Built once outside the component, so the array and its render functions keep their identity
 * across renders.
 */
const INSPIRATIONS: Inspiration[] = [
  {
    id: "guide",
    label: "Quick guide",
    title: "How to write a skill",
    icon: Book,
    // insert is split off because the drawer takes it under another name; the other panel props
    // pass through unchanged.
    renderPanel: ({ insert, ...panel }) => (
      <SkillGuideDrawer skillKind={SkillModeKind.Workspace} onInsert={insert} {...panel} />
    ),
  },
  {
    id: "ideas",
    label: "More ideas",
    title: "Ideas for skills",
    icon: TipsAndUpdates,
    // A selection arrives as a plain string and has to be wrapped as a text request, the shape
    // that insert takes.
    renderPanel: ({ insert, ...panel }) => (
      <ExampleCatalogueDrawer onSelect={(text) => insert({ type: "text", text })} {...panel} />
    ),
  },
];

/** Helps to create the first skill, as long as none is published. */
export function StarterPack({ onPromptChange }: { onPromptChange: (prompt: string) => void }) {
  const navigate = useNavigate();
  const { pathname, search } = useLocation();
  const stateProperties = useStateProperties();

  // The event carries the length of the prompt, not its text.
  function submit(prompt: string): void {
    track().playbookPromptSubmitted({
      ...stateProperties,
      entry_point: "starter_pack",
      prompt_length: prompt.length,
    });
    // The origin keeps its query, so "/a" with "?b=1" is passed as "/a?b=1"; a hash is not
    // included.
    const path = buildSkillBuilderPath({ prompt, from: pathname + search });
    // autoSend travels in the history state and not in the URL, so a copied link does not carry
    // it.
    void navigate(path, { state: { autoSend: true }, viewTransition: true });
  }

  return (
    <SkillStarter
      skillKind={SkillModeKind.Workspace}
      ariaLabel="Create your first skill"
      inspirations={INSPIRATIONS}
      onSubmit={submit}
      onPromptChange={onPromptChange}
    />
  );
}
