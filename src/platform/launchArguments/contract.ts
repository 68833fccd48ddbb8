/** What the app's process was started with, as name and text; end-to-end tests steer the app by it. */
export type LaunchArguments = () => Record<string, string>;
