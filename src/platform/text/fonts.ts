// On phones, all weights of Lexend are built into the app (see the font plugin in app.json).
export const loadFaces = (..._names: string[]) => {}
