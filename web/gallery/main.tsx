/*
 * Mounts the gallery in the element with the id "gallery", if there is one.
 */
import "@/design-system/tokens/theme.css";
import { createRoot } from "react-dom/client";
import { Gallery } from "./Gallery";

const container = document.getElementById("gallery");
if (container) createRoot(container).render(<Gallery />);
