import { type ReactNode, useState } from "react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { Toasts } from "../toast/Toasts";

/** Gives a gallery example what the application gives a screen: a router, a height and toasts. */
export function ExampleScreen({ children }: { children: ReactNode }) {
  const [router] = useState(() => createMemoryRouter([{ path: "*", element: children }]));
  return (
    <div
      style={{
        position: "relative",
        height: 720,
        overflow: "clip",
        border: "1px solid var(--border-basic-secondary)",
        borderRadius: "var(--radius-4)",
      }}
    >
      <RouterProvider router={router} />
      <Toasts />
    </div>
  );
}
