// Android's permissions (PermissionsModule.kt). Staff grant all that the manifest declares, or have denied all for good.
export const permissions = ({ appConfig, isRefused }) => {
  const granted = new Set();
  const request = async (id) => {
    // Android denies permissions that the manifest doesn't declare, without asking the user.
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
