/** Arguments by name that the app was started with. End-to-end tests control the app with them. */
export type LaunchArguments = () => Record<string, string>;
