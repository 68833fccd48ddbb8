// Android's permissions (PermissionsModule.kt). Staff grant whatever the manifest declares, or have refused it for good.
export const permissions = ({ appConfig, isRefused }) => {
  const granted = new Set();
  const request = async (id) => {
    // Android refuses at once, and for good, what the manifest doesn't declare.
    if (isRefused || !appConfig.android.permissions.includes(id)) return 'never_ask_again';
    granted.add(id);
    return 'granted';
  };
  return {
    modules: {
      PermissionsAndroid: {
        checkPermission: async (id) => granted.has(id),
        requestPermission: request,
        shouldShowRequestPermissionRationale: async () => false,
        requestMultiplePermissions: async (ids) =>
          Object.fromEntries(await Promise.all(ids.map(async (id) => [id, await request(id)]))),
      },
    },
  };
};
