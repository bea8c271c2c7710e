package doudizhu;

import java.io.File;

// The host of a phone, as far as a test needs one. It lacks "myExtraAction".
class Phone {
    static {
        System.loadLibrary("doudizhu");
    }

    // It has a new screen for the game. What the player did elsewhere ends meanwhile.
    static void turnOn() throws InterruptedException {
        elsewhere(() -> Activity.SetStringByKey2("payment", "paid ", "\uD83D\uDE00"));
        Renderer.nativeInit(720, 1280);
        elsewhere(() -> Activity.CreateAvatarRet("face.png"));
    }

    private static void elsewhere(Runnable run) throws InterruptedException {
        Thread thread = new Thread(run);
        thread.start();
        thread.join();
    }
}

class Renderer {
    static native void nativeInit(int width, int height);
}

class Activity {
    static native void CreateAvatarRet(String path);

    static native void SetStringByKey2(String key, String value1, String value2);

    static String getStringByKey(String key) {
        return System.getProperty(key);
    }

    static boolean myFindAvatarFileAtDisk(String path) {
        return new File(path).exists();
    }
}

class Utility {
    static String getStringByKey2(String key, String value) {
        if (!key.equals("echo")) throw new IllegalArgumentException();
        return value;
    }

    static String getStringByKey3(String key, String a, String b) {
        return key.equals("PORTRAIT_to_LANDSCAPE") ? "1600|900" : null;
    }
}
