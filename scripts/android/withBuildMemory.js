const { withGradleProperties } = require('expo/config-plugins');

const CLASS_MEMORY = /(?<=-XX:MaxMetaspaceSize=)\w+/;

/** Expo's template allows 512 MB for classes. The checks of a release build may need more. */
module.exports = (config) =>
  withGradleProperties(config, (project) => {
    const options = project.modResults.find(({ key }) => key === 'org.gradle.jvmargs');
    if (!CLASS_MEMORY.test(options?.value)) throw new Error("Expo's template no longer limits the memory for classes.");
    options.value = options.value.replace(CLASS_MEMORY, '1536m');
    return project;
  });
