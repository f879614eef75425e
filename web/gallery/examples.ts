import type { ComponentType } from "react";

export interface Example {
  name: string;
  Example: ComponentType;
}

export interface ExampleFile {
  /** The name of the file before ".example.tsx". */
  subject: string;
  /** The top-level folder under `web/` that contains it. */
  room: string;
  load: () => Promise<Example[]>;
}

const modules = import.meta.glob<Record<string, ComponentType>>("../**/*.example.tsx");

function describe(path: string, load: () => Promise<Record<string, ComponentType>>): ExampleFile {
  const folders = path.split("/").slice(1);
  const subject = folders.at(-1)?.replace(".example.tsx", "") ?? path;
  return {
    subject,
    room: folders[0] ?? "",
    load: async () =>
      Object.entries(await load())
        // Example files may also export fixtures for tests.
        .filter(([, value]) => typeof value === "function")
        .map(([name, Example]) => ({ name, Example })),
  };
}

export const exampleFiles: ExampleFile[] = Object.entries(modules)
  .map(([path, load]) => describe(path, load))
  .sort((a, b) => a.subject.localeCompare(b.subject));
