import "@/design-system/tokens/theme.css";

// Texts are as wide as they are going to stay.
await document.fonts.load("14px Inter");
